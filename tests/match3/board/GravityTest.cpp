/*
 * Builds small boards from text, lets gravity work until the board settles, and compares the
 * picture or the events with what is expected. Text rows run from top to bottom while y counts
 * upwards, so At(0, 0) is the lower left cell; # stands for a missing cell and . for an empty one.
 * Several tests change cells, walls or teleports through Rebuild, which keeps gravity off until
 * the change is complete. Others hold a cell with a process lock and release it at the moment
 * gravity should look at it.
 */
#include "match3/board/moving/GravitySystem.h"

#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/moving/ITeleport.h"
#include "match3/board/moving/IWalls.h"
#include "match3/rules/IChipGenerator.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    class TestWalls final : public Engine::Object, public IWalls {
    public:
        using Wall = std::pair<Engine::Vector2Int, Engine::Vector2Int>;

        explicit TestWalls(std::vector<Wall> walls)
            : _walls(std::move(walls))
        {
        }
        // A wall has no direction: one stored as (0, 0), (0, 1) is also found when asked for as
        // (0, 1), (0, 0).
        bool HasWall(Engine::Vector2Int first, Engine::Vector2Int second) const override
        {
            return std::ranges::any_of(
                _walls, [&](const Wall& wall) { return wall == Wall(first, second) || wall == Wall(second, first); });
        }
        void Break()
        {
            // The list is emptied before the event, so a listener that calls HasWall from its
            // handler already gets false.
            _walls.clear();
            Changed.Raise();
        }

    private:
        std::vector<Wall> _walls;
    };

    class TestTeleport final : public Engine::Object, public ITeleport {
    public:
        TestTeleport(CellComponent& source, CellComponent& target)
            : _source(source)
            , _target(target)
        {
        }
        Engine::Ref<CellComponent> GetSourceCell() const override { return _source; }
        Engine::Ref<CellComponent> GetTargetCell() const override { return _target; }

    private:
        Engine::Ref<CellComponent> _source;
        Engine::Ref<CellComponent> _target;
    };

    class TestGenerator final : public Core::BaseBehaviour, public IChipGenerator {
    public:
        // Makes nothing, so the test itself decides when ChipGenerated is raised.
        void TryGenerateChip() override { }
    };
    REGISTER_TYPE(TestGenerator);

    /// Changes the board before gravity looks at it.
    template <class Change>
    void Rebuild(Board& board, const Change& change)
    {
        // With gravity off, no chip can start to fall on a half-changed board.
        board.Gravity->SetEnabled(false);
        change();
        board.Gravity->SetEnabled(true);
        board.Settle();
    }

}

TEST(GravityTest, ChipsFallAsFarAsTheyCan)
{
    // In the last case blue slips under the missing cell into (1, 0), red drops into its place at
    // (0, 1), and green goes aside to (2, 1) and on down to (2, 0).
    const struct {
        std::string Name;
        std::string Before;
        std::string After;
    } cases[] {
        { "straight down",
            "R G B\n"
            ". . Y\n"
            ". P .\n",
            "...\n"
            ".GB\n"
            "RPY\n" },
        { "aside, below a missing cell",
            "# R\n"
            ". G\n",
            "#.\n"
            "RG\n" },
        { "aside only when nothing comes straight",
            "R .\n"
            ". .\n"
            ". G\n",
            "..\n"
            "..\n"
            "RG\n" },
        { "round a corner, the others after them",
            "R G .\n"
            "B # .\n"
            "Y . .\n",
            "...\n"
            "R#.\n"
            "YBG\n" },
    };
    for (const auto& each : cases) {
        // The time a view takes must not change where chips come to rest, so each board is played
        // with none, one and twelve frames.
        for (const int viewFrames : { 0, 1, 12 }) {
            Board board(each.Before, viewFrames);
            board.Settle();
            EXPECT_EQ(board.Show(), each.After) << each.Name << ", views hold for " << viewFrames << " frames";
        }
    }
}

TEST(GravityTest, ABlockedChipHoldsTheColumnAndOthersFallPastIt)
{
    const auto reason = std::make_shared<BlockReason>();
    Board board("R G\nB Y\n. P");
    // Blue must be blocked before gravity acts, or it would drop into the hole at (0, 0).
    board.Gravity->SetEnabled(false);
    SetField(
        board.ChipAt(0, 1).GetStatus(), "_canFallBlockReasons", std::vector { Engine::AssetRef<BlockReason>(reason) });
    board.ChipAt(0, 1).GetStatus().HandleBlock(BlockStatus::Blocked, reason);
    board.Gravity->SetEnabled(true);
    board.Settle();
    // Red stays above blue; yellow slips aside into (0, 0) and green drops to (1, 1).
    EXPECT_EQ(board.Show(), "R.\nBG\nYP\n");
}

TEST(GravityTest, WallsStopChipsUntilTheyBreak)
{
    Board board("R\n.");
    TestWalls walls({ { { 0, 0 }, { 0, 1 } } });
    Rebuild(board, [&] {
        board.Container.Bind<IWalls>(walls);
        // Gravity came with the board, before these walls were bound, so it is injected again to
        // get them.
        board.Container.InjectGameObject(board.Gravity->GetObject());
    });
    EXPECT_EQ(board.Show(), "R\n.\n");
    walls.Break();
    board.At(0, 0).Processes.Lock({}).Release(); // gravity looks at the hole again
    board.Settle();
    EXPECT_EQ(board.Show(), ".\nR\n");
}

TEST(GravityTest, ChipsFallWhereTheirCellsPoint)
{
    Board board("R G .");
    Rebuild(board, [&] {
        for (const auto& cell : board.Grid->GetCells())
            SetField(*cell, "_gravity", Direction::Right);
    });
    // Green moves to (2, 0) and red takes its place at (1, 0).
    EXPECT_EQ(board.Show(), ".RG\n");
}

TEST(GravityTest, TeleportsLeadFromOneCellToAnother)
{
    Board board("R .\nG .");
    TestTeleport teleport(board.At(0, 0), board.At(1, 1));
    std::string movements;
    // Green is taken now, because after the fall it no longer lies in (0, 0).
    auto& green = board.ChipAt(0, 0);
    const auto moving = green.Movement.Moving.Add(
        [&](const ChipMove& move, Core::Hold&) { movements += std::to_string(int(move.Type)) + " "; });
    Rebuild(board, [&] { board.Gravity->RegisterTeleport(teleport); });
    // Green enters at (0, 0), comes out at (1, 1) and drops to (1, 0). Red drops to (0, 0), goes
    // the same way and stops above it at (1, 1).
    EXPECT_EQ(board.Show(), ".R\n.G\n");
    EXPECT_EQ(movements, "3 1 ") << "through the teleport, then down";
}

TEST(GravityTest, AChipDoesNotGoToAndFroBetweenTwoCells)
{
    Board board("# . P\nR G P", 3);
    Rebuild(board, [&] {
        SetField(board.At(0, 0), "_gravity", Direction::Right);
        SetField(board.At(1, 0), "_gravity", Direction::Right);
    });
    int changes = 0;
    // Counting begins once Rebuild has settled the board, so even one change in the 20 frames
    // means that a chip did not stay at rest.
    const auto changed = board.At(1, 1).ChipChanged.Add([&](CellComponent&, Engine::Ref<ChipComponent>) { ++changes; });
    board.Run(20);
    EXPECT_EQ(changes, 0);
}

/// Such a level must not hang.
TEST(GravityTest, ARingOfGravityIsCutOpen)
{
    Board board("R .\nG B");
    // The arrows lead from (0, 1) to (1, 1), (1, 0), (0, 0) and back. With the one hole at (1, 1),
    // each chip could follow the next for ever.
    Rebuild(board, [&] {
        SetField(board.At(0, 1), "_gravity", Direction::Right);
        SetField(board.At(1, 1), "_gravity", Direction::Down);
        SetField(board.At(1, 0), "_gravity", Direction::Left);
        SetField(board.At(0, 0), "_gravity", Direction::Up);
    });
    EXPECT_EQ(board.Log.Take(), std::vector<std::string> { "Chips would fall round and round; they stop here" });
    EXPECT_TRUE(board.Gravity->IsStable());
    EXPECT_FALSE(board.Gravity->HasFallingChips());
}

TEST(GravityTest, ARingWithAWayAsideComesToRest)
{
    Board board("R G\nB Y\n. #");
    // (0, 0) points right at a missing cell, so its chip has to leave aside, to (1, 1). From there
    // the way goes up, left and twice down to (0, 0), which closes the ring.
    Rebuild(board, [&] {
        SetField(board.At(1, 2), "_gravity", Direction::Left);
        SetField(board.At(1, 1), "_gravity", Direction::Up);
        SetField(board.At(0, 0), "_gravity", Direction::Right);
    });
    board.Settle();
    // Coming to rest is all that counts here; which chip ends where is left open.
    EXPECT_TRUE(board.Gravity->IsStable());
}

TEST(GravityTest, ARingThatATeleportClosesLaterIsCutOpenToo)
{
    Board board(".\nR\nG");
    board.Settle();
    // The target lies right above the source: a chip that leaves (0, 0) comes out at (0, 1) and
    // would fall back. The ring exists only once the teleport is registered.
    TestTeleport teleport(board.At(0, 0), board.At(0, 1));
    board.Gravity->RegisterTeleport(teleport);
    board.At(0, 2).Processes.Lock({}).Release(); // gravity looks at the hole again
    board.Settle();
    EXPECT_EQ(board.Show(), ".\nR\nG\n");
}

TEST(GravityTest, AFallingChipIsOffTheBoardBetweenTwoCells)
{
    Board board("R\n.");
    std::string diary;
    // When the event comes, GetCell already gives the new cell and from is the one just left.
    // Either can be null, so both are checked before a name is read.
    const auto changed = board.ChipAt(0, 1).CellChanged.Add([&](ChipComponent& chip, Engine::Ref<CellComponent> from) {
        diary += (from ? from->GetObject().GetName() : "none") + " to " +
            (chip.GetCell() ? chip.GetCell()->GetObject().GetName() : "none") + ", ";
    });
    board.Settle();
    EXPECT_EQ(diary, "Cell_0x1 to none, none to Cell_0x0, ");
}

TEST(GravityTest, AChipKeepsMovingUntilItFallsNoFurther)
{
    // The diary is compared as a whole, so a stop at the middle cell would show up as a second
    // "moved".
    Board board("R\n.\n.", 3);
    std::string diary;
    auto& chip = board.ChipAt(0, 2);
    const auto destabilized = chip.Destabilized.Add([&] { diary += "starts "; });
    const auto moved = chip.Movement.Moved.Add([&](ChipComponent&, ChipMovementType) { diary += "moved "; });
    const auto stabilized = chip.Stabilized.Add([&] { diary += "rests "; });
    board.Settle();
    EXPECT_EQ(diary, "starts moved rests ") << "one fall of two cells";
}

TEST(GravityTest, AChipFallsWhenAnothersFallFreesIt)
{
    constexpr int LongWay = 60;
    Board board("R # G\n. # .", LongWay);
    // The lock holds green back until red reaches (0, 0), so green gets free in the middle of
    // another chip's fall.
    auto busy = board.At(2, 1).Processes.Lock({});
    const auto falling =
        board.At(0, 0).ChipChanged.Add([&](CellComponent&, Engine::Ref<ChipComponent>) { busy.Release(); });
    const auto stabilized = board.Gravity->Stabilized.Add([&] { EXPECT_TRUE(board.Gravity->IsStable()); });
    // Three frames are far fewer than the 60 of red's view, so green cannot have waited for that
    // view to end.
    board.Run(3);
    EXPECT_EQ(board.Show(), ".#.\nR#G\n");
}

/// The lower hole takes none from beside it while red may still come through the upper one.
TEST(GravityTest, AChipFallsAsideWhenWhatAHoleWaitedForIsGone)
{
    Board board("# # R\nG . B\nP . P");
    auto busy = board.At(2, 2).Processes.Lock({});
    board.Settle();
    EXPECT_EQ(board.Show(), "##R\nG.B\nP.P\n");
    // Red is destroyed before the lock is released, or it could fall as soon as it was free.
    board.ChipAt(2, 2).DestroyChip(ChipRemoval::Raising);
    busy.Release();
    board.Settle();
    // Green or blue may take the hole, so the test asks only whether it is filled.
    EXPECT_FALSE(board.At(1, 0).IsEmpty());
}

/// Red and green can both go on into the middle. When red has done so, green still finds the hole aside.
TEST(GravityTest, AChipWhoseWayIsTakenByAnotherFallsAside)
{
    Board board("# Y # #\n# R . #\nB . . G\nP . P P");
    board.Gravity->SetEnabled(false);
    for (int x = 0; x < 4; ++x)
        SetField(board.At(x, 1), "_gravity", Direction::Left);
    SetField(board.At(2, 2), "_gravity", Direction::Up); // so that this hole stays
    // The lock keeps (1, 1) empty while green comes from (3, 1) to (2, 1), so that both chips then
    // stand next to it.
    auto busy = board.At(1, 1).Processes.Lock({});
    Core::Hold view;
    // Holding the end of the move leaves green's view unfinished until the test lets it go.
    const auto moving =
        board.ChipAt(3, 1).Movement.Moving.Add([&](const ChipMove&, Core::Hold& end) { view = end.Lock(); });
    board.Gravity->SetEnabled(true);
    board.Run(3);
    // The count of four depends on the draws made earlier; if gravity drew more or fewer numbers
    // before this point, it could pick the other chip.
    for (int draw = 0; draw < 4; ++draw)
        board.Random.Next(2); // the next one is red
    busy.Release();
    view.Release();
    board.Settle();
    // Red takes (1, 1), green goes aside to (1, 0), and yellow follows through (1, 2) to (2, 1).
    EXPECT_EQ(board.Show(), "#.##\n#..#\nBRY.\nPGPP\n");
}

TEST(GravityTest, ANewChipFallsOnWhenItsViewArrivesAtOnce)
{
    Board board("R\nG", 1);
    auto& generator = board.At(0, 1).GetObject().Add<TestGenerator>();
    // The change is empty on purpose: what matters is that gravity goes off and on after the
    // generator has been added.
    Rebuild(board, [] { });
    // Red is reported as new although it was there from the start; then green goes, so that red
    // has somewhere to fall.
    generator.ChipGenerated.Raise(board.At(0, 1));
    board.ChipAt(0, 0).DestroyChip(ChipRemoval::Raising);
    board.Settle();
    EXPECT_EQ(board.Show(), ".\nR\n");
}

}
