/*
 * Trims the pet's long fur and judges the work by the tufts that its PetFluffContainer still
 * holds. Where long fur is needed it is added first, since without it the Trim state soon ends by
 * itself. TakeTrimmer then starts the activity and grasps the tool, and the drags lead it through
 * the fur.
 */
#include "engine/graphics/SpriteRenderer.h"
#include "game/care/trim/Trimmer.h"
#include "game/care/trim/TrimmerController.h"
#include "game/pet/FluffController.h"
#include "game/pet/PetFluffContainer.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionTrimmingTest : public CareGameTest {
protected:
    static size_t CountTufts() { return GetPet().GetObject().Get<PetFluffContainer>()->GetFluffs().size(); }
    static Engine::AssetRef<PetModifier> GetLongFur()
    {
        return Engine::AssetStore::Current().Load<PetModifier>("pet/modifiers/long-fur");
    }

    void TakeTrimmer()
    {
        Play("progression/activities/trim");
        Run(Seconds(2));
        // Grasps one unit below the target and keeps the finger down for the drags that follow.
        Press(FindTool<TrimmerController>()->GetUiTransformTarget().GetPosition().Flat() - Engine::Vector2 { 0, 1 });
    }
};

TEST_F(ActivityActionTrimmingTest, TheTrimmerCutsWhatItPassesAndTheLastTuftsFallByThemselves)
{
    GetPet().AddModifier(GetLongFur());
    const auto grown = CountTufts();
    ASSERT_GT(grown, 20u);
    TakeTrimmer();
    DragTo({ 4.5f, -8 }, 0.5f);
    Run(Seconds(1));
    EXPECT_EQ(CountTufts(), grown) << "beside the pet";

    DragTo({ 0, -5 }, 0.5f);
    Run(Seconds(1));
    EXPECT_LT(CountTufts(), grown);
    // One pass must leave more than half: of 40 tufts at least 21.
    EXPECT_GT(CountTufts(), grown / 2) << "one after another";

    // Sweeps across the pet in rows 0.6 apart, from the feet upwards, and begins again at the
    // bottom while tufts are left, six rounds at most.
    for (int round = 0; round < 6 && CountTufts() > 0; ++round)
        for (float y = -5; y < 3.5f; y += 0.6f) {
            DragTo({ -2.5f, y }, 0.4f);
            DragTo({ 2.5f, y + 0.3f }, 0.4f);
        }
    Run(Seconds(2));
    EXPECT_EQ(CountTufts(), 0u);
    EXPECT_FALSE(IsIn("Trim"));
    Run(Seconds(4));
    GoHome();
    EXPECT_EQ(CountTufts(), 0u) << "it does not grow again";
}

TEST_F(ActivityActionTrimmingTest, TheHintLeadsToWhatIsStillShaggy)
{
    GetPet().AddModifier(GetLongFur());
    TakeTrimmer();
    DragTo({ -4.5f, -8 }, 0.5f);
    Release();
    std::vector<Engine::Vector2> shaggy;
    // Runs over a copy of the list, so that removing tufts does not disturb the loop.
    for (const auto& tuft : std::vector(GetPet().GetObject().Get<PetFluffContainer>()->GetFluffs())) {
        const auto place = tuft->GetTransform().GetPosition().Flat();
        // Bares the pet below y = -1 and remembers the other places; the hint is measured against
        // those alone.
        place.Y < -1 ? tuft->Remove() : shaggy.push_back(place);
    }
    Run(Seconds(2));
    EXPECT_LT(GetDistanceOfHint(shaggy), 0.5f);
}

TEST_F(ActivityActionTrimmingTest, WhatGrowsOnTheFarSideLiesBehindThePet)
{
    GetPet().AddModifier(GetLongFur());
    const int pet = GetPet().GetObject().Get<Engine::ModelRenderer>()->GetSortingOrder();
    // Counts the tufts whose sorting order is above the pet's, which are drawn over it.
    const auto countInFront = [pet] {
        return std::ranges::count_if(
            GetPet().GetObject().Get<PetFluffContainer>()->GetFluffs(), [pet](const auto& tuft) {
                // The type of tuft is deduced, so the compiler needs the word template to read the
                // brackets as template arguments.
                return tuft->GetObject().template GetInChildren<Engine::SpriteRenderer>()->GetSortingOrder() > pet;
            });
    };
    // Gives the tufts time to take the order that fits the present rotation; the same wait follows
    // the turn.
    Run(Seconds(0.1f));
    const auto before = countInFront();
    EXPECT_GT(before, 20);
    GetPet().GetTransform().SetRotation(Engine::Quaternion::FromEuler({ 0, 180, 0 }));
    Run(Seconds(0.1f));
    EXPECT_LT(countInFront(), before / 2);
}

TEST_F(ActivityActionTrimmingTest, BrokenOffInTheFurNothingIsLeft)
{
    GetPet().AddModifier(GetLongFur());
    TakeTrimmer();
    DragTo({ 1.5f, -3 }, 0.5f);
    // Taken before the break, because only a ref from before can show that the trimmer has been
    // destroyed.
    const auto trimmer = FindTool<Trimmer>();
    BreakOff();
    EXPECT_FALSE(trimmer);
    // Nothing is checked after this; the frames themselves must run without the trimmer.
    Run(Seconds(1));
}

TEST_F(ActivityActionTrimmingTest, APetWithShortFurIsSoonDone)
{
    Play("progression/activities/trim");
    Run(Seconds(4));
    EXPECT_FALSE(IsIn("Trim"));
}

}
