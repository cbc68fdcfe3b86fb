/*
 * Covers how matches are found and consumed. FindMatch looks for a match at one cell, a probe
 * foretells what a swap would match, and ProcessMatch blocks the chips of a match and consumes
 * them after a short wait, which needs frames to pass. Tests either take that path step by step
 * with Run or make a move and let Settle play it out, falls and follow-up matches included.
 * Coordinates count from the bottom left, while drawings begin with the top row.
 */
#include "RulesBoard.h"

#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/start/IGridAnimator.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchingPatternChipsCount.h"
#include "match3/rules/matching/MatchingPatternSquare.h"
#include "match3/rules/matching/MatchingRulesMatch3.h"

#include "support/SceneTest.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(MatchSystemTest, ASwapConsumesTheMatchesOnBothSides)
{
    RulesBoard board(R"(
        G R R
        R G G
    )");
    // After the swap the rows read R R R over G G G, one match for each of the two cells.
    board.Moves->MakeMove(board.At(0, 0), Direction::Up);
    board.Settle();
    EXPECT_EQ(board.Show(), "...\n...\n");
}

/// A third one of their colour has come to rest beside them.
TEST(MatchSystemTest, TwoOfOneColourThatChangePlacesAreMatchedOnce)
{
    RulesBoard board("R R R");
    Counter performed(board.Matches->MatchPerformed);
    const auto consume = board.Matches->PreprocessSwap(board.At(0, 0), board.At(1, 0));
    ASSERT_TRUE(consume);
    // Both swapped cells lead to the same three R, and these must not be performed once for each
    // cell.
    consume();
    EXPECT_EQ(performed, 1);
}

TEST(MatchSystemTest, ASwapWithoutMatchGoesBack)
{
    RulesBoard board("R R G");
    board.Moves->MakeMove(board.At(1, 0), Direction::Right);
    board.Settle();
    EXPECT_EQ(board.Show(), "RRG\n");
}

/// What falls into a line is consumed too, after a moment.
TEST(MatchSystemTest, TheBoardMatchesByItself)
{
    RulesBoard board(R"(
        R . .
        G B P
        Y G P
        G R R
    )");
    // G moves into column 0 and completes G G G there. The R above falls to (0, 0) and makes R R R
    // with the bottom row. When that is gone, B slides from column 1 into the empty column 0.
    board.Moves->MakeMove(board.At(0, 1), Direction::Right);
    board.Settle();
    EXPECT_EQ(board.Show(), "...\n...\n..P\nBYP\n");
}

TEST(MatchSystemTest, Shapes)
{
    RulesBoard board(R"(
        G G G G
        Y G P P
        Y G P P
        Y B B Y
    )");
    const auto crossing = std::make_shared<MatchingPatternChipsCount>();
    const auto square = std::make_shared<MatchingPatternSquare>();
    for (MatchingPatternBase* pattern :
        { static_cast<MatchingPatternBase*>(crossing.get()), static_cast<MatchingPatternBase*>(square.get()) })
        SetField(*pattern, "_matchCreationDelegate", board.CommonMatch);
    const auto show = [&](int x, int y) {
        const auto match = board.Matches->FindMatch({ x, y }, GridArea::Whole);
        return match ? match->ToText() : "";
    };

    board.SetPatterns({ CreateLinePattern(board.CommonMatch, 3) });
    EXPECT_EQ(show(1, 1), "Match  [(1, 1)] [(1, 2)] [(1, 3)] [(0, 3)] [(2, 3)] [(3, 3)]") << "the crossing line too";
    EXPECT_EQ(show(2, 1), "");
    EXPECT_EQ(show(1, 0), "");

    board.SetPatterns(
        { Engine::AssetRef<MatchingPatternBase>(crossing), Engine::AssetRef<MatchingPatternBase>(square) });
    // The positions follow the search: along the row from the asked corner, then down the column
    // as soon as (1, 3) is reached, and last (2, 3).
    EXPECT_EQ(show(3, 3), "Match  [(3, 3)] [(0, 3)] [(1, 3)] [(1, 1)] [(1, 2)] [(2, 3)]");
    EXPECT_EQ(show(0, 1), "") << "three are too few";
    EXPECT_EQ(show(3, 1), "Match  [(3, 1)] [(3, 2)] [(2, 2)] [(2, 1)]");
}

TEST(MatchSystemTest, RulesLeaveOutPatternsOfTwo)
{
    RulesBoard board("R R R");
    auto& assets = Engine::AssetStore::Current();
    const auto load = [&](const std::string& name, const std::string& fields) {
        return assets.LoadText(name, "{ \"type\": " + fields + " }");
    };
    // The first two patterns allow lines of two and are dropped with a message each, although the
    // second asks for three chips in all.
    load("two", R"("MatchingPatternLineChipsCount", "_requiredLineLength": 2)");
    load("two and two", R"("MatchingPatternChipsCount", "_minLineLength": 2, "_requiredMatchChipsCount": 3)");
    load("three", R"("MatchingPatternLineChipsCount")");
    const auto rules =
        load("rules", R"("MatchingRulesMatch3", "_matchingPatterns": [ "two", "two and two", "three" ])");
    EXPECT_EQ(board.Log.Take(),
        std::vector<std::string>(2, "A match needs lines of at least three chips; the pattern is left out"));
    const MatchField field(*board.Matches, GridArea::Whole);
    const auto found = dynamic_cast<MatchingRulesMatch3&>(*rules).FindMatch(field, { 0, 0 }, field.GetColors({ 0, 0 }));
    ASSERT_TRUE(found);
    EXPECT_EQ(found->Pattern->GetName(), "three");
}

TEST(MatchSystemTest, AMatchBeginsWhereItIsAsked)
{
    const RulesBoard corner("R . .\nR . .\nR R R");
    const auto match = corner.Matches->FindMatch({ 2, 0 }, GridArea::Whole);
    ASSERT_TRUE(match);
    EXPECT_EQ(match->ToText(), "Match  [(2, 0)] [(0, 0)] [(0, 1)] [(0, 2)] [(1, 0)]");
}

TEST(MatchSystemTest, AProbeFindsWhatRealSwapsWouldMatch)
{
    RulesBoard board(R"(
        R R B R Y Y
        B B G B R Y
        G Y R . G B
        Y Y G R R R
        G B Y Y B G
    )");
    const auto square = std::make_shared<MatchingPatternSquare>();
    SetField(*square, "_matchCreationDelegate", board.CommonMatch);
    board.SetPatterns({ Engine::AssetRef<MatchingPatternBase>(square), CreateLinePattern(board.CommonMatch, 3) });
    const auto probe = board.Matches->CreateProbe();
    int found = 0;
    // Right and Up are enough, since Left and Down would meet the same pairs again.
    for (const auto& first : board.Grid->GetCells())
        for (const auto direction : { Direction::Right, Direction::Up }) {
            const auto second = first->GetCellNearby(direction);
            if (!second)
                continue;
            // The probe is asked before the real swap, because it judges the swap from the board
            // as it stands.
            const auto matches = probe->FindMatches(first->GetGridPosition(), second->GetGridPosition());
            first->SwapChipsSilently(*second);
            const auto isMatched = [&](const auto& cell) {
                return board.Matches->HasMatch(cell->GetGridPosition(), GridArea::Whole);
            };
            EXPECT_EQ(!matches.AroundFirst.empty(), isMatched(first)) << board.Show();
            EXPECT_EQ(!matches.AroundSecond.empty(), isMatched(second)) << board.Show();
            found += isMatched(first) || isMatched(second);
            // Swapped back, so that the next pair starts from the drawn board again.
            first->SwapChipsSilently(*second);
        }
    // Without this the test would also pass if neither side ever found a match.
    EXPECT_GT(found, 5);
}

TEST(MatchSystemTest, AMatchOverAPendingOneBeginsTheWaitAnew)
{
    RulesBoard board("Y B G\nR R R");
    Counter performed(board.Matches->MatchPerformed);
    const auto match = board.Matches->FindMatch({ 0, 0 }, GridArea::Whole);
    board.Matches->ProcessMatch(match);
    EXPECT_TRUE(board.ChipAt(0, 0).GetStatus().IsBlocked());
    EXPECT_FALSE(board.Matches->HasMatch({ 0, 0 }, GridArea::Whole)) << "its chips are taken";
    board.Run(4);
    // A single wait ends in the seventh frame, as PendingMatchesGoOneByOne shows. Eight frames
    // have run by the next check, so the row is still there because this call started the wait
    // anew after four.
    board.Matches->ProcessMatch(match);
    board.Run(4);
    EXPECT_EQ(board.Show(), "YBG\nRRR\n");
    board.Settle();
    EXPECT_EQ(board.Show(), "...\nYBG\n");
    EXPECT_EQ(performed, 2);
}

TEST(MatchSystemTest, AReadyMatchWaitsUntilTheBoardIsShown)
{
    RulesBoard board("Y B G\nR R R");
    board.IsHidden = true;
    board.At(1, 0).Processes.Lock(board.Busy).Release(); // the cell comes to rest
    // Sixty frames are far more than the usual wait, so it is the hidden board that holds the
    // match back.
    board.Run(60);
    EXPECT_EQ(board.Show(), "YBG\nRRR\n");
    board.IsHidden = false;
    board.Container.Resolve<IGridAnimator>()->PlayShow();
    board.Settle();
    EXPECT_EQ(board.Show(), "...\nYBG\n");
}

TEST(MatchSystemTest, PendingMatchesGoOneByOne)
{
    RulesBoard board("Y R\nY R\nY R");
    int frame = 0;
    std::vector<int> frames;
    std::vector<Engine::Subscription> consumed;
    for (const int x : { 0, 1 }) {
        consumed.push_back(board.ChipAt(x, 0).Impacts.Consumed.Add(
            [&](ChipComponent&, const ImpactTypeRef&) { frames.push_back(frame); }));
        board.Matches->ProcessMatch(board.Matches->FindMatch({ x, 0 }, GridArea::Whole));
    }
    // The counter is 1 during the first Run, so 7 means the seventh. Both matches were started
    // together, but the second goes a frame later.
    while (++frame <= 20)
        board.Run();
    EXPECT_EQ(frames, (std::vector { 7, 8 })) << "a tenth of a second later";
}

TEST(MatchSystemTest, MatchesBesideABlockerHitIt)
{
    RulesBoard board("Y G B\nR R R\nP # Y");
    const auto beside = std::make_shared<ImpactType>();
    // Neighbours of a Hit get this other type, which lets the text below tell the two apart.
    SetField(*board.Matches, "_neighbourImpactTransformTable",
        Core::KeyValueList<ImpactTypeRef, ImpactTypeRef> { { board.Hit, beside } });
    std::vector<MatchImpact> impacts;
    board.Matches->PlanImpacts({ { 0, 1 }, { 1, 1 }, { 2, 1 } }, impacts);
    std::string hits;
    for (const auto& impact : impacts) {
        const auto position = impact.Cell->GetGridPosition();
        hits += std::to_string(position.X) + std::to_string(position.Y) + (*impact.Type == board.Hit ? "! " : " ");
    }
    // The ! marks direct hits, which come first. Matched cells are neighbours of one another and
    // so get the other type too; 11 borders on both ends of the row but is listed once with it.
    // The position 10, drawn as #, is not in the list.
    EXPECT_EQ(hits, "01! 11! 21! 00 11 02 01 21 12 20 22 ") << "once each, in the order in which they are reached";
}

}
