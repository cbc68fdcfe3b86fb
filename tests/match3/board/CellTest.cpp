/*
 * Checks how a cell counts what keeps it busy and how impacts are scheduled, begun, cancelled and
 * performed. Processes make the cell unstable from the first Begin to the last End. An impact only
 * waits once it is scheduled, occupies the cell after it has begun, and frees it by ending, being
 * cancelled or failing.
 */
#include "engine/Error.h"
#include "match3/board/impact/ImpactSystem.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(CellTest, IsStableWhenEveryProcessHasEnded)
{
    Board board("R");
    auto& cell = board.At(0, 0);
    std::string events;
    const auto busy = cell.Destabilized.Add([&] { events += "busy "; });
    const auto free = cell.Stabilized.Add([&] { events += "free "; });
    const auto concrete = cell.StabilizedConcrete.Add([&](CellComponent&) { events += "concrete "; });

    // The same process counts twice, so one End isn't enough. The listeners hear only of the first
    // Begin and the last End, hence one word from each.
    cell.Processes.Begin(board.Busy);
    cell.Processes.Begin(board.Busy);
    cell.Processes.End(board.Busy);
    EXPECT_FALSE(cell.IsStable());
    cell.Processes.End(board.Busy);
    EXPECT_EQ(events, "busy free concrete ");

    // One End too many is logged rather than thrown.
    cell.Processes.End(board.Busy);
    const auto errors = board.Log.Take();
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(
        errors.front().find(" that has not been started. At position: (0, 0) Process type is "), std::string::npos)
        << errors.front();
}

TEST(CellTest, ListenersHearOfImpactsThatWaitAlready)
{
    Board board("R");
    auto& cell = board.At(0, 0);
    int scheduled = 0;
    int cancelled = 0;
    const CellImpacts::Handler onScheduled([&](CellComponent&, Impact&) { ++scheduled; });
    const CellImpacts::Handler onCancelled([&](CellComponent&, Impact&) { ++cancelled; });

    const auto first = board.Impacts->ScheduleImpact(cell, -1, board.Hit);
    const auto second = board.Impacts->ScheduleImpact(cell, -1, board.Hit);
    EXPECT_EQ(second->GetId(), first->GetId() + 1);
    // A new listener is told at once of both impacts that wait already.
    cell.Impacts.AddScheduledHandler(onScheduled);
    cell.Impacts.AddCancelledHandler(onCancelled);
    EXPECT_EQ(scheduled, 2);

    first->Cancel();
    EXPECT_EQ(cancelled, 1);
    // A cancelled impact can't be used again.
    EXPECT_THROW(first->Perform(), Engine::InvalidOperationError);
    // A listener that leaves is told of each waiting impact as if it were cancelled, so its counts
    // even out: one real cancellation and one on leaving make 2.
    cell.Impacts.RemoveCancelledHandler(onCancelled);
    EXPECT_EQ(cancelled, 2) << "the one that still waits";
}

TEST(CellTest, OneCallSchedulesUnderOneId)
{
    Board board("R G");
    const std::vector cells { board.Grid->GetCell({ 0, 0 }), board.Grid->GetCell({ 1, 0 }) };
    const auto impacts = board.Impacts->ScheduleImpact(cells, -1, board.Hit);
    ASSERT_EQ(impacts.size(), 2u);
    EXPECT_EQ(impacts[0]->GetId(), impacts[1]->GetId());
    // An empty list uses up no id, which is why the next call gets the one right after.
    EXPECT_TRUE(board.Impacts->ScheduleImpact({}, -1, board.Hit).empty());
    EXPECT_EQ(board.Impacts->ScheduleImpact(*cells[0], -1, board.Hit)->GetId(), impacts[0]->GetId() + 1);
}

TEST(CellTest, ABegunImpactKeepsTheCellBusyUntilItIsCancelled)
{
    Board board("R");
    auto& cell = board.At(0, 0);
    const auto impact = board.Impacts->ScheduleImpact(cell, -1, board.Hit);
    EXPECT_TRUE(cell.IsStable());
    impact->Begin();
    EXPECT_FALSE(cell.IsStable());
    // While one impact is under way the cell takes no other of this type.
    EXPECT_FALSE(cell.Impacts.CanReceive(board.Hit));
    impact->Cancel();
    EXPECT_TRUE(cell.IsStable());
    EXPECT_THROW(impact->Perform(), Engine::InvalidOperationError);
}

/// A listener's failure must not leave the cell busy for ever.
TEST(CellTest, IsFreeAgainWhenAnImpactFails)
{
    Board board("R");
    auto& cell = board.At(0, 0);
    const auto failing = board.ChipAt(0, 0).Impacts.Impacting.Add(
        [](ChipComponent&, const ImpactTypeRef&, int, int) { throw Engine::InvalidOperationError("broken"); });
    // Perform doesn't pass the listener's error on. It ends up in the log, and the chip is still
    // removed.
    board.Impacts->ScheduleImpact(cell, -1, board.Hit)->Perform();
    EXPECT_EQ(board.Log.Take(), std::vector<std::string> { "broken" });
    EXPECT_TRUE(cell.IsStable());
    board.Settle();
    EXPECT_EQ(board.Show(), ".\n");
}

}
