/*
 * Checks impacts that reach their cells one after another. A logic object first schedules its hits
 * and then performs them, while the tests step frames and compare the drawn board. Besides the
 * gaps, they look at what is left behind: planned hits and cells that are still locked.
 */
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/specials/ExplosionLogic.h"
#include "match3/specials/ExplosiveSettings.h"
#include "match3/specials/LineBreakerLogic.h"
#include "match3/specials/LineBreakingSettings.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

/// Chips on a board without gravity, so that each hit leaves a gap.
class ImpactWaveTest : public testing::Test {
protected:
    ImpactWaveTest()
    {
        TheBoard.Gravity->SetEnabled(false);
        Ray->LineBreakerCellProcessType = TheBoard.Busy;
        Ray->PerCellFlightDuration = 0.1f;
        Ray->AdditionalCellLockDuration = 0.2f;
        SetField(*Blast, "_explosionCellProcessType", TheBoard.Busy);
    }

    // The logic is made by hand, so its services have to be injected before it can be used.
    template <class Logic, class Settings>
    std::shared_ptr<Logic> Create(const std::shared_ptr<Settings>& settings)
    {
        auto logic = std::make_shared<Logic>(settings);
        TheBoard.Instantiator.Inject(*logic);
        return logic;
    }

    Board TheBoard { "R R R R R\nR R R # R\nR R R R R" };
    std::shared_ptr<LineBreakingSettings> Ray = std::make_shared<LineBreakingSettings>();
    std::shared_ptr<ExplosiveSettings> Blast = std::make_shared<ExplosiveSettings>();
};

TEST_F(ImpactWaveTest, ARayHitsCellAfterCell)
{
    const auto ray = Create<LineBreakerLogic>(Ray);
    // The ray starts beside its first target: cell (0, 1) itself is not hit, and the hole at (3,
    // 1) does not stop it.
    ray->ScheduleImpact({ 0, 1 }, BreakingDirection::Right, TheBoard.Hit);
    EXPECT_TRUE(TheBoard.ChipAt(4, 1).Impacts.WillBeConsumed()) << "planned beyond the hole";
    EXPECT_FALSE(TheBoard.ChipAt(0, 1).Impacts.WillBeConsumed());

    ray->PerformImpacts();
    // At 60 frames a second a cell takes 6 frames. After 9 only (1, 1) is hit; after 27 the ray
    // has also passed (2, 1), the hole and (4, 1).
    TheBoard.Run(9);
    EXPECT_EQ(TheBoard.Show(), "RRRRR\nR.R#R\nRRRRR\n");
    TheBoard.Run(18);
    EXPECT_EQ(TheBoard.Show(), "RRRRR\nR..#.\nRRRRR\n");
    EXPECT_FALSE(TheBoard.At(1, 1).IsStable()) << "nothing falls in yet";
    TheBoard.Run(20);
    EXPECT_TRUE(TheBoard.At(1, 1).IsStable());
    EXPECT_EQ(ray->GetCurrentState(), ImpactWave::State::Completed);
}

TEST_F(ImpactWaveTest, WhatHasNotArrivedCanBeCancelled)
{
    auto blast = Create<ExplosionLogic>(Blast);
    blast->ScheduleRadiusImpact({ 1, 1 }, 1, TheBoard.Hit);
    blast->PerformImpacts(0);
    TheBoard.Run(3);
    // By now only the centre has been hit. Cancelling must take back the other plans and also free
    // the cells, or the field would not become stable.
    blast->CancelImpact();
    TheBoard.Run(30);
    EXPECT_EQ(TheBoard.Show(), "RRRRR\nR.R#R\nRRRRR\n");
    EXPECT_TRUE(TheBoard.Stabilization->IsFieldStable());
    EXPECT_FALSE(TheBoard.ChipAt(1, 2).Impacts.WillBeConsumed());
}

/// The bomb is gone long before its last hit.
TEST_F(ImpactWaveTest, ItGoesOnWithoutWhoeverStartedIt)
{
    auto blast = Create<ExplosionLogic>(Blast);
    blast->ScheduleSquareImpact({ 1, 1 }, 1, TheBoard.Hit);
    blast->PerformImpacts(0);
    // Drops the only reference that the test holds. The started wave must still clear the three by
    // three cells around (1, 1).
    blast.reset();
    TheBoard.Run(30);
    EXPECT_EQ(TheBoard.Show(), "...RR\n...#R\n...RR\n");
    EXPECT_TRUE(TheBoard.Stabilization->IsFieldStable());
}

}
