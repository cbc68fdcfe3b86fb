#include "support/SceneTest.h"

namespace Morvane::Game {

using ComponentsTest = SceneTest;

/// Content may leave out whatever a component needs. That is worth an error in the log, never the game.
TEST_F(ComponentsTest, EachBearsToStandAlone)
{
    for (const auto& name : Engine::Type::GetRegisteredNames()) {
        const auto& type = *Engine::Type::Find(name);
        if (!type.IsComponent)
            continue;
        const Engine::Ref object(Engine::SceneObject::Create(name));
        object->Add(type);
        Run(Seconds(0.05f));
        object->Clone();
        object->DestroyNow();
        EXPECT_FALSE(object) << name;
    }
    Log.Take();
}

}
