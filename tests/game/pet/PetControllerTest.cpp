/*
 * Checks two things that a pet keeps count of: the modifiers saved for it, and the users of its
 * precise collisions. The saved list is read through the manager and the living controllers
 * through the pet, so both sides of adding and removing are seen.
 */
#include "game/pet/PetController.h"

#include "engine/Transform.h"
#include "game/pet/PetManager.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class PetControllerTest : public GameTest {
protected:
    PetControllerTest()
    {
        Run(Seconds(3));
        CloseWishes();
    }

    static PetController& GetPet() { return *Find<PetManager>("scenes/home")->GetCurrentPet(); }
    static std::vector<Engine::AssetRef<PetModifier>> GetSaved()
    {
        return Find<PetManager>("scenes/home")->GetPetState(*GetPet().GetBody().GetPetId()).GetModifiers();
    }

    Engine::AssetRef<PetModifier> _need = Engine::AssetStore::Current().Load<PetModifier>("needs/food");
};

TEST_F(PetControllerTest, WhatAPetHasIsRememberedOnce)
{
    const auto before = GetSaved().size();
    GetPet().AddModifier(_need);
    // Adding the same modifier twice must leave one entry, or the single removal below would not
    // bring the list back to its old size.
    GetPet().AddModifier(_need);
    EXPECT_EQ(GetSaved().size(), before + 1);
    GoHome();
    EXPECT_TRUE(GetPet().GetModifierController<PetModifierController>(_need));
    GetPet().RemoveModifier(_need);
    EXPECT_FALSE(GetPet().GetModifierController<PetModifierController>(_need));
    EXPECT_EQ(GetSaved().size(), before);
}

TEST_F(PetControllerTest, TheSkinIsThereAsLongAsSomebodyNeedsIt)
{
    auto& pet = GetPet().GetBody();
    auto first = pet.EnablePrecisedCollisions();
    auto second = pet.EnablePrecisedCollisions();
    const auto nose = pet.GetTransform().GetPosition().Flat() + Engine::Vector2 { 0, 5 };
    EXPECT_TRUE(pet.GetSkinnedMeshHelper().Cast(nose));
    // Two holders asked for the skin, so the first release must change nothing. Only the second
    // one takes it away, and the cast then misses.
    first.Release();
    EXPECT_TRUE(pet.GetSkinnedMeshHelper().Cast(nose));
    second.Release();
    EXPECT_FALSE(pet.GetSkinnedMeshHelper().Cast(nose));
}

}
