/*
 * Checks mud, which covers a neighbouring chip after a counted move that has not hit it. The
 * covered chip becomes a child of the new mud and returns to the cell when that mud is hit. On
 * these boards the mud is at (0, 0) with a wall above it, so (1, 0) is the only place where it can
 * grow and the tests know which chip to watch. Move raises the two events of a move in order, with
 * the hit between them.
 */
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/content/AssetStore.h"
#include "engine/content/Template.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/presentation/SparkStream.h"
#include "match3/presentation/hud/CountedRequirementInstanceCounterPresenter.h"
#include "match3/presentation/hud/RequirementProvider.h"
#include "match3/presentation/hud/RequirementViewProvider.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/specials/ExplosionEffectSystem.h"
#include "support/Fields.h"
#include "support/MechanicsLevel.h"
#include "support/SceneTest.h"

#include <optional>

namespace Morvane::Match3 {

class SpreadingTest : public MechanicsLevel {
protected:
    /// A counted move; one that hits a cell aims at it before it has succeeded.
    void Move(std::optional<Engine::Vector2Int> target = {})
    {
        const auto moves = Runner.Find<MovesSystem>();
        // The order matters: a hit made between the two events belongs to this move and stops the
        // growth, which is decided when the move has succeeded.
        moves->MoveSucceeding.Raise();
        if (target)
            Hit(target->X, target->Y, "Neighbour");
        moves->MoveSucceed.Raise();
        Wait(1);
    }
};

TEST_F(SpreadingTest, MudCoversAChipAfterAMoveThatLeftItAlone)
{
    Open("Mud", 0, R"("rows": [ ".....", ".....", ".....", "M...." ],
        "ways": { "walls": [ ".....", ".....", "_....", "....." ] })");
    // Kept from before the growth, because afterwards GetChip(1, 0) gives the mud and this chip is
    // only its child.
    const Engine::Ref neighbour(GetChip(1, 0));
    const auto view = Runner.Find<RequirementViewProvider>()->GetRequirementObject(GetGoal());
    // Counts the steps that the goal's display shows. Growth must not add one although the amount
    // of mud changes; removing mud adds one.
    const Counter steps(view->GetObject().Get<CountedRequirementInstanceCounterPresenter>()->IncrementCompleted);
    Move();
    EXPECT_EQ(Count("Mud"), 2);
    EXPECT_EQ(steps, 0) << "that brings the goal no nearer";
    ASSERT_NE(GetCell(1, 0).GetChip(), neighbour) << "the other neighbour is behind a wall";
    EXPECT_EQ(GetChip(1, 0).GetChild(), neighbour);

    Move(Engine::Vector2Int(1, 0));
    EXPECT_EQ(Count("Mud"), 1) << "no growth in a move that hits it";
    EXPECT_EQ(steps, 1);
    EXPECT_EQ(GetCell(1, 0).GetChip(), neighbour);
    // The picture of a covered chip may be hidden, so it has to be visible again when the chip is
    // back in its cell.
    EXPECT_TRUE(neighbour->GetPresenter()->GetViewObject().IsActive());
}

TEST_F(SpreadingTest, AMatchThatIsAboutToGoKeepsItsChips)
{
    Open("Mud", 0, R"("rows": [ ".....", ".....", ".....", "M...." ],
        "ways": { "walls": [ ".....", ".....", "_....", "....." ] })");
    // Puts the chip into the state of a match that has been found but not yet carried out: blocked
    // for the match's reason and with an impact scheduled. The impact is kept and not performed,
    // so this state lasts through the whole move.
    GetChip(1, 0).GetStatus().HandleBlock(BlockStatus::Blocked, Runner.Find<MatchSystem>()->GetMatchBlockReason());
    const auto hit = Schedule(1, 0, "Match");
    Move();
    EXPECT_EQ(Count("Mud"), 1);
}

TEST_F(SpreadingTest, WhatAnExplosionPushesLiesInItsPlaceOnceItIsCovered)
{
    Open("Mud", 0, R"("rows": [ ".....", ".....", ".....", "M...." ],
        "ways": { "walls": [ ".....", ".....", "_....", "....." ] })");
    // Taken before the chip is covered, so the same renderer can be read afterwards. The explosion
    // pushes it out of place, and the cover must reset that, or the chip would lie askew in the
    // mud.
    const auto picture = GetChip(1, 0).GetPresenter()->GetViewObject().GetInChildren<Engine::Renderer>();
    Runner.Find<ExplosionEffectSystem>()->CreateExplosion(GetCell(2, 0).GetTransform().GetPosition(), {});
    Wait(0.1f);
    EXPECT_NE(picture->Values.GetVector("_Displacement"), Engine::Vector4());
    Move();
    EXPECT_EQ(picture->Values.GetVector("_Displacement"), Engine::Vector4());
}

/// Frozen mud lets the hit through.
TEST_F(SpreadingTest, AChipThatIsHitWhileMudGrowsOverItHoldsNothingUp)
{
    Open("Mud", 0, R"("rows": [ ".....", ".....", ".....", "M...." ],
        "layers": { "ice": [ ".....", ".....", ".....", ".*..." ] },
        "ways": { "walls": [ ".....", ".....", "_....", "....." ] })");
    const Engine::Ref covered(GetChip(1, 0));
    const auto moves = Runner.Find<MovesSystem>();
    // The events are raised here directly because Move would wait a full second. The hit has to
    // come 0.3 seconds after them, while the mud is still growing.
    moves->MoveSucceeding.Raise();
    moves->MoveSucceed.Raise();
    Wait(0.3f);
    Hit(1, 0);
    Wait(1);
    // The chip goes although it was just being covered, and the growth must then end without it so
    // that the field can settle.
    EXPECT_FALSE(covered);
    EXPECT_TRUE(IsSettled());
}

TEST_F(SpreadingTest, AWickDoesNotBurnInMudThatShowsIt)
{
    Open("Mud", 0, R"("rows": [ ".....", ".....", ".....", "M...." ],
        "ways": { "walls": [ ".....", ".....", "_....", "....." ] })");
    const auto kind = Engine::AssetStore::Current().Load<Engine::Template>("match3/chips/bomb");
    // The bomb is made outside the board and its sparks are on at first, so the later change can
    // only come from putting it into the mud.
    auto& bomb = Runner.Find<GenerationSystem>()->InstantiateChip(*kind->GetRoot().Get<ChipComponent>(), {});
    const auto sparks = bomb.GetPresenter()->GetViewObject().GetInChildren<SparkStream>();
    EXPECT_TRUE(sparks->IsEnabled());
    auto& below = *GetChip(0, 0).GetContainer();
    // Gives the mud the same visible tags as the cell, so that it shows the bomb. Otherwise the
    // sparks might be off merely because the whole chip is hidden.
    SetField(below, "_visibleChipTags", GetField<ChipTagSet>(GetCell(0, 0).GetContainer(), "_visibleChipTags"));
    below.SetChip(bomb);
    EXPECT_FALSE(sparks->IsEnabled());
    Hit(0, 0, "Neighbour");
    Wait(1);
    // Hitting the mud hands the same bomb to the cell, and its sparks start again there.
    ASSERT_EQ(GetCell(0, 0).GetChip(), &bomb);
    EXPECT_TRUE(sparks->IsEnabled());
}

}
