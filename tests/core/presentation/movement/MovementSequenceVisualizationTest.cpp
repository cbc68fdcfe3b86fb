/*
 * Puts many MovementSequence companions on one coin and follows them through a single flight. The
 * flight lasts one second, so elapsed seconds and the part flown are the same number, and each
 * expected value can be read off a curve at that moment. The checks follow the clock: at the
 * start, at 0.4, at 0.6 and after the arrival.
 */
#include "core/presentation/movement/MovementSequence.h"

#include "engine/Transform.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/Renderer.h"
#include "engine/ui/CanvasGroup.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

using MovementSequenceVisualizationTest = InjectedSceneTest;

TEST_F(MovementSequenceVisualizationTest, AFlightIsSeenInManyWays)
{
    LoadAsset("puff", R"({ "type": "Template", "object": { "name": "Puff" } })");
    LoadAsset("wink", R"({ "type": "Clip", "length": 5 })");
    Load(R"({ "name": "Sky", "children": [ { "name": "Coin", "components": [
        { "type": "Image", "color": "#00FF00" }, { "type": "CanvasGroup" }, { "type": "ClipPlayer", "clip": "wink" },
        { "type": "LinearMovementController", "_time": 1 }, { "type": "MovementSequence", "_controllers": [ "@:LinearMovementController" ] },
        { "type": "MovementSequenceScaler", "_targets": [ "@" ], "_finishLocalScale": [3, 3, 1], "_curve": [ [0, 2], [1, 2] ] },
        { "type": "MovementSequenceGraphicColorTweener", "_targets": [ "@" ], "_gradient": [ [0, "#000000"], [1, "#FFFFFF"] ] },
        { "type": "MovementSequenceCanvasGroupAlphaTweener", "_targets": [ "@" ], "_curve": [ [0, 1, -1, -1], [1, 0, -1, -1] ] },
        { "type": "MovementSequenceAnimationLauncher", "_targets": [ "@" ], "_playTime": 0.5 },
        { "type": "MovementSequenceEffectSpawner", "_targets": [ "puff", "puff" ], "_useTargetAsParent": true },
        { "type": "MovementSequenceActivator", "_targets": [ "@/Light" ], "_playTime": 0.5, "_detachTransform": true } ],
      "children": [ { "name": "Light" } ] } ] })");
    auto& coin = GetObject("Sky/Coin");
    // Taken before the flight, because the light leaves the coin halfway and could not be found as
    // its child afterwards.
    const Engine::Ref light = *coin.FindChild("Light");
    const auto player = coin.Get<Engine::ClipPlayer>();
    const auto image = coin.Get<Engine::Renderer>();
    EXPECT_EQ(image->GetColor().G, 1);

    coin.Get<MovementSequence>()->Move({ 4, 0 });
    // The gradient's first colour, black, replaces the green inside the call to Move, and the
    // light is switched off there too.
    EXPECT_EQ(image->GetColor().G, 0);
    EXPECT_FALSE(light->IsActive());
    Run(Seconds(0.4f));
    // The scale goes from 1 to 3, which is 1.8 at 0.4 of the way, and the curve multiplies it by
    // its constant 2.
    EXPECT_NEAR(coin.GetTransform().GetLocalScale().X, 2 * 1.8f, 0.1f);
    // The slopes of -1 at both ends make the curve a straight line, so alpha is 1 - 0.4 = 0.6.
    EXPECT_NEAR(coin.Get<Engine::CanvasGroup>()->GetAlpha(), 0.6f, 0.03f);
    EXPECT_NEAR(image->GetColor().R, 0.4f, 0.03f);
    EXPECT_FALSE(player->IsPlaying());
    Run(Seconds(0.2f));
    EXPECT_TRUE(player->IsPlaying());
    EXPECT_TRUE(light->IsActive());
    EXPECT_FALSE(light->GetParent());
    // The light was let go at half of the 4 units and stays at 2 while the coin flies on.
    EXPECT_NEAR(light->GetTransform().GetPosition().X, 2, 0.1f);
    EXPECT_EQ(GetObject("Sky").GetChildren().size(), 1);
    Run(Seconds(0.5f));
    // The coin and two puffs, one for each entry in the spawner's targets; they appear beside the
    // coin, at the place where it arrived.
    EXPECT_EQ(GetObject("Sky").GetChildren().size(), 3);
    EXPECT_EQ(GetObject("Sky/Puff").GetTransform().GetPosition().X, 4);
}

}
