#include "core/app/scenes/SceneReference.h"
#include "support/SceneTest.h"

#include <set>

namespace Morvane::Game {

class ContentTest : public SceneTest { };

TEST_F(ContentTest, EveryFileCanBeRead)
{
    auto& store = Engine::AssetStore::Current();
    const auto paths = store.GetPathsBelow("");
    ASSERT_FALSE(paths.empty());
    std::set<std::string> scenes { "scenes/entry" };
    for (const auto& name : store.GetPathsBelow("names"))
        scenes.insert(store.Load<Core::SceneReference>(name)->GetScenePath());
    for (const auto& path : paths) {
        if (scenes.contains(path))
            EXPECT_TRUE(store.ReadScene(path)) << path;
        else
            EXPECT_TRUE(store.Load(path)) << path;
    }
}

}
