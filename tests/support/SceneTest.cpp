/*
 * Gives each test a world of its own with a clock that moves 1/60 s per frame, places parsed
 * objects in its scene, finds them by path and runs it for a given time. The clock and the window
 * size are shared beyond the world, so they are put back at the end.
 */
#include "support/SceneTest.h"

#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"
#include "engine/graphics/Display.h"

namespace Morvane {

SceneTest::SceneTest()
    : World(std::make_unique<Engine::World>())
{
    Engine::Clock::SetFixedStep(1.f / 60);
}

SceneTest::~SceneTest()
{
    // The log watch is still alive here, so errors logged while the world comes down fail the test
    // too.
    World.reset();
    Engine::Clock::SetFixedStep({});
    Engine::Display::SetWindowSize({ 1080, 1920 });
}

Engine::SceneObject& SceneTest::Load(const std::string& object)
{
    const auto description = Engine::ContentParser::Parse(object);
    return Engine::SceneObject::Place(Engine::TreeReader("test").Read(description));
}

Engine::SceneObject& SceneTest::GetObject(const std::string& path)
{
    // For "a/b/c" the root is "a" and "b/c" is looked up below it. If that root lacks the child,
    // the next root of the same name is tried.
    const size_t slash = path.find('/');
    for (const auto& root : World->GetActiveScene().GetRoots())
        if (root->GetName() == path.substr(0, slash))
            if (auto* found = slash == path.npos ? root.get() : root->FindChild(path.substr(slash + 1)))
                return *found;
    throw Engine::InvalidOperationError("There is no object " + path);
}

void SceneTest::Run(float seconds)
{
    // Adding a half rounds to the nearest frame, so a product just below 3 still gives 3 frames.
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames)
        World->Frame();
}

}
