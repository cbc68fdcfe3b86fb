/*
 * Checks how a drawn board becomes a level layout and how chips are coloured and supplied once it
 * is played. The BoardSketchTest cases build layouts without opening a level: they read the places
 * of generators out of the node tree or expect a FormatError for a faulty drawing. The later tests
 * open a mechanics level and look at the chips on it. Rows are drawn from the top down, while y
 * counts from the bottom.
 */
#include "match3/levels/sketch/BoardSketch.h"

#include "core/state/nodes/ListNode.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "support/ChipLetters.h"
#include "support/MechanicsLevel.h"
#include "support/SceneTest.h"

#include <fmt/format.h>

#include <set>
#include <string>

namespace Morvane::Match3 {

class BoardSketchTest : public SceneTest {
protected:
    /// Where new chips come in, as "x,y".
    std::string FindSources(const std::vector<std::string>& rows)
    {
        const auto layout = BoardSketch { rows }.ToLayout(Origins);
        std::string sources;
        for (const auto& object : layout->GetDictionary("GridSystem").GetList("SynchronizableRoots")) {
            const auto& parts = dynamic_cast<Core::DictionaryNode&>(*object).GetDictionary("Object");
            // A cell without this child gets its chips from other cells and is passed over.
            const auto* generator =
                parts.GetDictionary("children").FindNode<Core::DictionaryNode>("GeneratorComponent_1");
            if (!generator)
                continue;
            const auto& place = generator->GetDictionary("cellGridPosition");
            sources += fmt::format("{},{} ", place.GetValue<int>("x"), place.GetValue<int>("y"));
        }
        return sources;
    }

    LevelBuilderOriginsFactory Origins;
};

TEST_F(BoardSketchTest, NewChipsComeInWhereNoOtherCellSendsAny)
{
    EXPECT_EQ(FindSources({ ". .", ". R" }), "0,1 1,1 ");
    // (1, 1) lies below the gap at (1, 2) and is fed from (0, 2) aside, so it needs no source.
    EXPECT_EQ(FindSources({ "# .", ". #", ". .", "# ." }), "0,2 1,3 ") << "below a gap they come from aside";
    // In the bottom row (1, 0) is fed aslant from (2, 1), but both cells above (0, 0) on that way
    // are closed, so it has its own source.
    EXPECT_EQ(FindSources({ "...", "##.", "..." }), "0,0 0,2 1,2 2,2 ") << "as far as they get there";
    // The upper row flows left and starts at x 2, the lower flows right and starts at x 0.
    EXPECT_EQ(FindSources({ "<<<", ">>>" }), "0,0 2,1 ");
    EXPECT_EQ(FindSources({ ". # #", "> > ." }), "0,1 ") << "what falls from above flows on";
}

TEST_F(BoardSketchTest, UnknownLettersAndBlockersAreRefused)
{
    // The outer parentheses keep the macro from splitting its argument at the commas inside the
    // braces.
    EXPECT_THROW((BoardSketch { { "..", ".r" } }.ToLayout(Origins)), Engine::FormatError);
    BoardSketch board { { "..", ".r" } };
    board.Blockers.Add("r", { "Rock" });
    EXPECT_THROW(board.ToLayout(Origins), Engine::FormatError);
    // Numbers need colours that differ from each other and from the four letters drawn here.
    EXPECT_THROW((BoardSketch { { "R1G2BY" } }.ToLayout(Origins)), Engine::FormatError)
        << "no colour is left for one of them";
}

TEST_F(BoardSketchTest, EachWayHasTwoDoors)
{
    const auto draw = [this](const std::string& doors) {
        BoardSketch board { { "....", "...." } };
        board.Ways.Doors = { doors, "...." };
        board.ToLayout(Origins);
    };
    EXPECT_NO_THROW(draw("aAbB"));
    // A letter alone is refused in either case, and so is a pair with a third door.
    for (const char* doors : { "a...", "A...", "aAA.", "aaA." })
        EXPECT_THROW(draw(doors), Engine::FormatError) << doors;
}

TEST_F(BoardSketchTest, ARowThatLacksALetterIsRefused)
{
    EXPECT_THROW((BoardSketch { { ". . .", ". .", ". . ." } }.ToLayout(Origins)), Engine::FormatError);
    BoardSketch board { { ". . .", ". . ." } };
    // Layers are measured as well: the lower grass row has two marks for three cells.
    board.Layers.Grass = { "1 1 1", "1 1" };
    EXPECT_THROW(board.ToLayout(Origins), Engine::FormatError);
}

using ChangingColorsTest = MechanicsLevel;

TEST_F(ChangingColorsTest, EachNumberHasOneColourThatNoLetterHas)
{
    std::set<std::string> looks;
    for (int attempt = 1; attempt < 9; ++attempt) {
        Open("Red", 9, R"("rows": [ "1.2.1.2", "....R..", "2.1.2.1", ".2.1.2." ], "colors": "RGBY")", attempt);
        const auto get = [this](int x, int y) { return ChipLetters::Get(GetChip(x, y)); };
        // The first character is the colour of number 1, the second that of number 2. R is drawn
        // on the board, so neither may have it.
        const std::string look { get(0, 3), get(2, 3) };
        EXPECT_NE(look[0], look[1]);
        EXPECT_EQ(look.find_first_not_of("GBY"), std::string::npos) << look;
        // (2, 1) is another 1 and (1, 0) another 2, so a number keeps its colour across the board.
        EXPECT_EQ(look, (std::string { get(2, 1), get(1, 0) }));
        looks.insert(look);
    }
    EXPECT_GT(looks.size(), 1u) << "the next attempt looks different";
}

using NewChipsTest = MechanicsLevel;

TEST_F(NewChipsTest, MissingColoursJoinInAfterTheWin)
{
    // The goal is set far beyond the 60 hits of a refill, so that the win comes from the call
    // below.
    Open("Red", 999, R"("rows": [ "......", "......" ], "colors": "RGBY")");
    const auto refill = [this] {
        int joined = 0;
        for (int i = 0; i < 10; ++i) {
            for (int x = 0; x < 6; ++x)
                Hit(x, 0);
            Wait(1);
            // This adds up what is on the board after each round, so a chip that stays is counted
            // again. The test needs only zero or more than zero.
            joined += Count("Purple");
        }
        return joined;
    };
    EXPECT_EQ(refill(), 0);
    Runner.Find<GenerationSystem>()->OnLevelSucceeded();
    EXPECT_GT(refill(), 0);
}

}
