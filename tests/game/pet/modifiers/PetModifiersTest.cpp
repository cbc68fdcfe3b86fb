/*
 * Checks what modifiers do to a pet: its fur, the things that sit on it and its habits. Those that
 * the pet knows go through AddModifier and are saved with it; those written here as JSON go
 * through PutOn, which makes and applies a controller by hand. The effects are then read from the
 * fur's values, from tagged objects or from the animator.
 */
#include "core/app/controls/GameControlsSystem.h"
#include "engine/Transform.h"
#include "engine/animation/Animator.h"
#include "game/pet/PetDummyPointsProvider.h"
#include "game/pet/modifiers/PetModifierRandomAnimationTrigger.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class PetModifiersTest : public CareGameTest {
protected:
    /// The pet takes only what it is known to have, so an unknown one stands in for one of its own.
    void PutOn(PetModifier& modifier)
    {
        const auto instantiator = Find<Core::Instantiator>("scenes/home");
        _controllers.push_back(modifier.CreateController(*instantiator, GetPet()));
        _controllers.back()->Apply();
    }
    std::vector<Engine::Ref<Engine::SceneObject>> FindTagged(const std::string& tag) const
    {
        return World->FindTagged(tag);
    }

    // Shared ownership keeps each controller that PutOn made alive until the fixture goes.
    std::vector<std::shared_ptr<PetModifierController>> _controllers;
};

TEST_F(PetModifiersTest, TheStrayComesDirtyAndIsCleanForGoodAfterItsBath)
{
    EXPECT_GT(GetFur().Get("_DirtFactor"), 0.5f);
    EXPECT_GT(GetFur().GetVector("_FurColor").W, 0.5f) << "tousled";
    Play("progression/activities/bath");
    Activity->SetState("Done");
    RunFrame();
    EXPECT_EQ(GetFur().Get("_DirtFactor"), 0);
    GoHome();
    EXPECT_EQ(GetFur().Get("_DirtFactor"), 0);
    // The second return starts from what the first one left behind, so dirt that came back in
    // saving or loading would show here.
    GoHome();
    EXPECT_EQ(GetFur().Get("_DirtFactor"), 0);
}

TEST_F(PetModifiersTest, ThingsSitOnThePointsThatThePetHas)
{
    LoadAsset("wound", R"({ "type": "Template", "object": { "name": "Wound", "tag": "wound", "scale": [7, 7] } })");
    // The first point does not exist on this pet. It must be reported and passed over without
    // stopping the second, so one wound is left.
    PutOn(LoadAsset<PetModifier>("wounds", R"({ "type": "PetModifierWounds", "_woundTemplate": "wound", "_spawnData": [
        { "_spawnPointName": "PointWing" },
        { "_spawnPointName": "PointBelly", "_localPosition": [0.1, 0], "_localRotation": [0, 0, 90] } ] })"));
    EXPECT_EQ(Log.Take().back(), "Spawn point PointWing is not exists in model " + GetPet().GetObject().GetName());
    const auto wounds = FindTagged("wound");
    ASSERT_EQ(wounds.size(), 1);
    const auto& place = wounds.front()->GetTransform();
    EXPECT_EQ(wounds.front()->GetParent()->GetName(), "PointBelly");
    EXPECT_EQ(place.GetLocalPosition(), (Engine::Vector3 { 0.1f, 0, 0 }));
    // The template is scaled by 7, but the spawn data names no scale, and the wound ends up with
    // 1.
    EXPECT_EQ(place.GetLocalScale(), Engine::Vector3::One());
}

TEST_F(PetModifiersTest, WhatSitsOnThePetIsThereOnceWhenThePlayerComesBack)
{
    GetPet().AddModifier(Engine::AssetStore::Current().Load<PetModifier>("pet/modifiers/thorns"));
    EXPECT_EQ(FindTagged("Wound").size(), 3);
    // Each return builds the pet again. Three must stay three: six would mean that old things were
    // kept beside the new ones.
    GoHome();
    EXPECT_EQ(FindTagged("Wound").size(), 3);
    StartAgain();
    EXPECT_EQ(FindTagged("Wound").size(), 3);
}

TEST_F(PetModifiersTest, AWetPetDripsAsLongAsItIsSaidToBeWet)
{
    const auto wet = Engine::AssetStore::Current().Load<PetModifier>("pet/modifiers/wet");
    GetPet().AddModifier(wet);
    EXPECT_EQ(GetFur().Get("_WetFactor"), 1);
    EXPECT_EQ(FindTagged("drops").size(), 1);
    GetPet().RemoveModifier(wet);
    RunFrame();
    // Removing the modifier ends the drops but leaves the fur wet, so the factor must be brought
    // down elsewhere.
    EXPECT_EQ(GetFur().Get("_WetFactor"), 1) << "the dryer's work";
    EXPECT_TRUE(FindTagged("drops").empty());
}

TEST_F(PetModifiersTest, AHabitWaitsForItsTimeAndForItsControl)
{
    const auto pet = GetPet().GetObject().Get<Engine::Animator>();
    // Equal limits take the chance out of the interval: nothing may happen at 1.8 seconds, and the
    // habit must have begun by 2.8.
    PutOn(LoadAsset<PetModifier>(
        "habit", R"({ "type": "PetModifierRandomAnimationTrigger", "_activeControl": "controls/Home",
        "_triggers": [ { "_triggerName": "Play_Start", "_randomTriggerIntervalMin": 2, "_randomTriggerIntervalMax": 2 } ] })"));
    Run(Seconds(1.8f));
    EXPECT_FALSE(pet->IsInState("Play_Idle"));
    Run(Seconds(1));
    EXPECT_TRUE(pet->IsInState("Play_Idle"));

    // The pet has to leave this state first, or the last check would see the old play instead of a
    // new one.
    pet->SetTrigger("Play_Complete");
    Run(Seconds(0.5f));
    const auto quest = Find<Core::GameControlsSystem>("scenes/home")
                           ->EnableMode(Engine::AssetStore::Current().Load<Core::GameControlsMode>("modes/quest"));
    // Four seconds are twice the interval, so the habit would have come due if the mode had not
    // kept it back.
    Run(Seconds(4));
    EXPECT_FALSE(pet->IsInState("Play_Idle"));
}

TEST_F(PetModifiersTest, TheHeaviestHabitGetsOneChanceMore)
{
    const auto& habit = LoadAsset<PetModifierRandomAnimationTrigger>("habit",
        R"({ "type": "PetModifierRandomAnimationTrigger", "_triggers": [
            { "_triggerName": "Often", "_weight": 3 }, { "_triggerName": "Seldom", "_weight": 1 } ] })");
    int often = 0;
    for (int i = 0; i < 5000; ++i)
        often += habit.Choose().TriggerName == "Often";
    // Weights of 3 and 1 alone would give 3750 of 5000. One chance more for the heaviest makes it
    // 4 of 5, hence 4000, and the tolerance of 150 is narrow enough to shut out 3750 but wide
    // enough for chance.
    EXPECT_NEAR(often, 4000, 150);
}

}
