/*
 * Checks that an object which flies out of a popup outlives the popup's scene, ends its movement
 * and is then destroyed.
 */
#include "engine/content/Template.h"
#include "support/GameTest.h"

namespace Morvane::Game {

using PopupClosingSequenceTest = GameTest;

TEST_F(PopupClosingSequenceTest, AHeartFliesOnWhenItsPopupCloses)
{
    CloseWishes();
    const auto& heart = LoadAsset<Engine::Template>("heart", R"({ "type": "Template", "object": {
      "name": "Heart", "components": [
        { "type": "RectTransform" }, { "type": "LinearMovementController", "_time": 1 },
        { "type": "MovementSequence", "_controllers": [ "@:LinearMovementController" ] },
        { "type": "PopupClosingSequence", "_finishTransformId": "needs/places/next" } ] } })");
    auto& popup = Open("information").GetObject();
    const auto instantiator = Find<Core::Instantiator>("popups/information");
    const Engine::Ref flying(instantiator->Instantiate(heart.GetRoot(), &popup));
    instantiator->RemoveFromContext(*flying); // as one from the popup's own file

    Find<Core::PopupSystem>("scenes/home")->HideAll();
    // The movement takes one second. After 0.9 seconds the popup's scene is gone and the heart
    // still exists; at 1.1 seconds the heart is gone too, which empties the reference.
    Run(Seconds(0.9f));
    ASSERT_TRUE(flying);
    EXPECT_FALSE(World->FindSceneByPath("popups/information"));
    Run(Seconds(0.2f));
    EXPECT_FALSE(flying);
}

}
