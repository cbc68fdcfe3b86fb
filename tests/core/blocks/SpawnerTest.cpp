/*
 * Checks components that create objects and components that remove their own object when an effect
 * is over. The fixture loads a leaf template, a clip that ends and one that loops. The tests then
 * build small scenes, run time past the moment that matters and look at what is left; an
 * Engine::Ref tests false once its object is gone.
 */
#include "core/blocks/PrefabSpawner.h"

#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/ui/RectTransform.h"
#include "support/InjectedSceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

class SpawnerTest : public InjectedSceneTest {
protected:
    SpawnerTest()
    {
        LoadAsset("toys/leaf", R"({ "type": "Template", "object": { "name": "Leaf", "position": [3, 3],
            "components": [{ "type": "RectTransform" }] } })");
        LoadAsset("toys/fall", R"({ "type": "Clip", "length": 1 })");
        LoadAsset("toys/sway", R"({ "type": "Clip", "length": 1, "loop": true })");
    }
};

TEST_F(SpawnerTest, APrefabComesAndGoesWithItsSpawner)
{
    auto& tree = Load(R"({ "name": "Tree", "position": [5, 0],
        "components": [{ "type": "PrefabSpawner", "_prefab": "toys/leaf" }] })");
    // The leaf takes the place of its spawner. Had the template's own 3 been added, X would be 8.
    EXPECT_EQ(GetObject("Tree/Leaf").GetTransform().GetPosition().X, 5);
    Instantiator.DisposeGameObject(tree);
    RunFrame();
    EXPECT_TRUE(World->GetActiveScene().GetRoots().empty());
}

TEST_F(SpawnerTest, DecorationsAreScatteredOneInEachFrame)
{
    Engine::Random::SetSeed(1);
    auto& meadow = Load(R"({ "name": "Meadow", "components": [
        { "type": "RectTransform", "pivot": [0, 0], "size": [10, 4] },
        { "type": "RandomSpawnerInRect", "_minSpawnInterval": 5, "_maxSpawnInterval": 5,
          "_spawnsCountPerTime": { "rangeStart": 2, "rangeEnd": 2 }, "_sampleWeights": [["toys/leaf", 1]] } ] })");
    RunFrame();
    // Two leaves are due at once, but a frame creates only one of them.
    EXPECT_EQ(meadow.GetChildren().size(), 1u);
    Run(1);
    ASSERT_EQ(meadow.GetChildren().size(), 2u);
    for (const auto& leaf : meadow.GetChildren())
        EXPECT_TRUE(Get<Engine::RectTransform>("Meadow").Contains(leaf->GetTransform().GetPosition().Flat()));

    meadow.SetActive(false);
    // Six seconds exceed the interval of 5, so an active spawner would have added more.
    Run(6);
    EXPECT_EQ(meadow.GetChildren().size(), 2u);
}

TEST_F(SpawnerTest, AnEffectGoesWhenItsClipHasEnded)
{
    const auto load = [this](const std::string& clip) {
        return Engine::Ref(Load(R"({ "name": "Effect", "components": [{ "type": "AnimationStopDestroyer" },
            { "type": "ClipPlayer", "clip": ")" +
            clip + R"(", "playOnWake": true }] })"));
    };
    const auto falling = load("toys/fall");
    Run(0.5f);
    EXPECT_TRUE(falling);
    Run(1);
    EXPECT_FALSE(falling);

    // A looping clip never ends, so there is nothing to wait for: the object goes almost at once
    // and the log says why.
    const auto swaying = load("toys/sway");
    Run(0.1f);
    EXPECT_FALSE(swaying);
    EXPECT_THAT(Log.Take(),
        testing::ElementsAre(testing::StartsWith("There are no suitable animation in hierarchy of Effect")));
}

TEST_F(SpawnerTest, ParticlesAndTrailsTakeTheirObjectWithThem)
{
    const Engine::Ref sparks =
        Load(R"({ "components": [ { "type": "ParticleSystem", "playOnWake": true, "burst": 3, "seconds": [0.4, 0.4] },
        { "type": "ParticleSystemDisposer" } ] })");
    auto& star = Load(R"({ "children": [ { "name": "Trail", "components": [ { "type": "TrailRenderer", "time": 0.4 },
        { "type": "TrailRendererController" } ] }, { "name": "Hand" } ] })");
    const Engine::Ref trail = *star.FindChild("Trail");
    trail->SetParent(star.FindChild("Hand"));
    // The particles live 0.4 seconds: at 0.3 the object is still there, at 0.5 it has gone.
    Run(0.3f);
    EXPECT_TRUE(sparks);
    Run(0.2f);
    EXPECT_FALSE(sparks);
    // More than 0.4 seconds have passed here too, but the trail still has a parent. A move from
    // one parent to another does not start its end.
    EXPECT_TRUE(trail);

    // Without a parent the trail lasts for its own time of 0.4 seconds more, so it is there after
    // 0.3 and gone after 0.5.
    trail->SetParent(nullptr);
    Run(0.3f);
    EXPECT_TRUE(trail);
    Run(0.2f);
    EXPECT_FALSE(trail);
}

}
