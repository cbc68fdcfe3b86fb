/*
 * Drives whole games through the text commands of BoardRunner and compares the answers with what
 * is expected. Commands go in as one string and the answers come back as another, so a board, its
 * events and its errors can be checked together. A runner keeps its board between calls, and some
 * tests use that to play move by move. Others register a level in the asset store first and then
 * open it by name, or listen to the level's steps to stop or draw a running game.
 */
#include "support/BoardRunner.h"

#include "engine/content/AssetStore.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Window.h"
#include "match3/levels/LevelPack.h"
#include "support/LogWatch.h"

#include <algorithm>
#include <filesystem>
#include <sstream>

namespace Morvane::Match3 {

class BoardRunnerTest : public testing::Test {
protected:
    // Lets a test send further commands to the same game, as the board stays in the runner after
    // the input has ended.
    static std::string Run(BoardRunner& runner, const std::string& commands)
    {
        std::istringstream input(commands);
        std::ostringstream answers;
        runner.Run(input, answers);
        return answers.str();
    }
    // Each call starts afresh: the runner and its board are gone when the answers are returned.
    static std::string Run(const std::string& commands)
    {
        BoardRunner runner;
        return Run(runner, commands);
    }

    // Made after the watch that the listener in main.cpp keeps, and destroyed before it.
    LogWatch Log;
};

TEST_F(BoardRunnerTest, RefillsTheBoardAfterASwipe)
{
    // Rows are shown from the top, so row 3 is BBGRBB. The swipe brings its G to 3 3, below the
    // two at 3 4 and 3 5. These three vanish, and column 3 gets Y, B and G from row 3 upwards,
    // while the other columns stay as they were.
    EXPECT_EQ(Run("board 6 6 11 5\nshow\nswipe 2 3 right\nshow\nevents\n"),
        "ok\nGGPGYG\nPGPGPG\nBBGRBB\nBYPYRP\nGYYPGB\nBGPBPG\nend\n"
        "ok\nGGPGYG\nPGPBPG\nBBRYBB\nBYPYRP\nGYYPGB\nBGPBPG\nend\n"
        "FieldDestabilized\nSwappingIn\nSwapSucceeding\nMoveSucceeding\nSwapSucceed\nMoveSucceed\nSwapsFinished\n"
        "FieldStabilized\nend\n");
}

TEST_F(BoardRunnerTest, MistakesChangeNothing)
{
    // The last rows command fails on its Z, and show still gives RG and GR, so a board that can't
    // be read doesn't replace the one before.
    EXPECT_EQ(Run("rows 2\nRG\nGR\nswipe 5 5 up\nswipe 0 0 aside\nrows 1\nZ\nfly\nshow\n"),
        "ok\nerror: there is no cell at 5 5\nerror: a swipe goes up, down, left or right\n"
        "error: no chip has the letter 'Z'\n"
        "error: there is no command 'fly', only board WIDTH HEIGHT SEED COLOURS, rows COUNT, level NAME [SEED], "
        "swipe X Y up|down|left|right, tap X Y, doubletap X Y, moves, play COUNT, attempt SEED [careless], show, "
        "events, draw COUNT LIMIT, state, speed game|fast\nRG\nGR\nend\n");
}

TEST_F(BoardRunnerTest, TellsWhyALevelHasNoBoard)
{
    BoardRunner runner;
    Engine::AssetStore::Current().LoadText("match3/levels/broken", R"({ "type": "Level", "_board": {
        "rows": [ "...", "b.." ], "blockers": [ [ "b", { "kind": "Bax" } ] ] } })");
    EXPECT_EQ(Run(runner, "level broken\n"), "error: A board can't hold \"Bax\", did you mean \"Box\"?\n");
    // The test is about the answer, so whatever was logged on the way is taken and dropped.
    Log.Take();
}

TEST_F(BoardRunnerTest, ShowsABoardAsItWasDrawn)
{
    BoardRunner runner;
    // The level itself binds the letter b to a Box, while the other letters need no entry.
    Engine::AssetStore::Current().LoadText("match3/levels/drawn", R"({ "type": "Level",
        "_goals": [ [ "match3/goals/Red", 20 ] ], "_limitations": [ [ "match3/goals/Moves", 9 ] ],
        "_board": { "rows": [ "RRGFM", "TbRYP" ], "blockers": [ [ "b", { "kind": "Box" } ] ] } })");
    EXPECT_EQ(Run(runner, "level drawn\nshow\n"), "ok\nRRGFM\nTbRYP\nend\n");
}

/// Fast views end in other steps than real ones, and one of them once left a hole below a new chip.
TEST_F(BoardRunnerTest, FastGamesRepeatThemselvesWithoutHoles)
{
    const std::string game = "level 22-butterfly 7\nplay 12\nshow\nevents\n";
    const auto answers = Run("speed fast\n" + game + game);
    // A dot stands for a cell without a chip.
    EXPECT_EQ(answers.find('.'), answers.npos);
    // The first 3 characters are the "ok" and line break of the speed command. What follows is the
    // same game twice, so both halves must be equal, events included.
    const size_t half = (answers.size() - 3) / 2;
    EXPECT_EQ(answers.substr(3, half), answers.substr(3 + half));
}

/// Below three blockers or frozen chips side by side nothing comes in, which looks broken.
TEST_F(BoardRunnerTest, NoLevelStaysFullOfHoles)
{
    BoardRunner runner;
    Run(runner, "speed fast\n");
    const auto pack = Engine::AssetStore::Current().Load<LevelPack>("match3/levels/Garden");
    for (const auto& level : pack->GetLevels()) {
        // The level command takes the bare name, without folders.
        const auto name = std::filesystem::path(level.GetName()).filename().string();
        Run(runner, "level " + name + " 1\n");
        for (int move = 0; move < 12; ++move) {
            // Once the level has a result there are no more moves to look at.
            if (Run(runner, "play 1\nstate\n").find(R"("result":null)") == std::string::npos)
                break;
            const auto board = Run(runner, "show\n");
            EXPECT_LE(std::ranges::count(board, '.'), 2) << name << "\n" << board;
        }
    }
}

TEST_F(BoardRunnerTest, TellsWhatIsLeftOfEachGoal)
{
    BoardRunner runner;
    // Goals of 0 are counted from the board: one M gives Mud 1, two rows of "...11" give Grass 4,
    // and one star gives Ice 1. Red and Toys keep the numbers written here.
    Engine::AssetStore::Current().LoadText("match3/levels/goals", R"({ "type": "Level", "_randomSeeds": [ 3 ],
        "_goals": [ [ "match3/goals/Red", 20 ], [ "match3/goals/Mud", 0 ], [ "match3/goals/Grass", 0 ],
            [ "match3/goals/Ice", 0 ], [ "match3/goals/Toys", 1 ] ],
        "_limitations": [ [ "match3/goals/Moves", 9 ] ],
        "_board": { "rows": [ ".....", ".....", ".....", ".....", "M...." ],
            "layers": { "grass": [ ".....", ".....", "...11", "...11", "....." ],
                "ice": [ "*....", ".....", ".....", ".....", "....." ], "toys": [ [ "Ball", [3, 1] ] ] } } })");
    EXPECT_EQ(Run(runner, "level goals\nstate\n"),
        R"(ok
{"state":"NotCompleted","result":null,"moves":9,"goals":[{"name":"Red","left":20},{"name":"Mud","left":1},)"
        R"({"name":"Grass","left":4},{"name":"Ice","left":1},{"name":"Toys","left":1}]}
)");
}

TEST_F(BoardRunnerTest, ALevelAgainstTheClockEnds)
{
    const auto answers = Run("speed fast\nlevel 15b-duck-pond 1\nattempt 1 careless\nstate\n");
    // A result of null would mean that the attempt came back before the level was decided.
    EXPECT_NE(answers.find(R"("result":"Win")"), std::string::npos) << answers;
}

TEST_F(BoardRunnerTest, StopsInTheMiddleOfAGame)
{
    BoardRunner runner;
    int steps = 0;
    // Counts steps and stops the level exactly once, at the thousandth, in the middle of the play
    // command.
    const auto stopping = runner.GetLevel().GetStepped().Add([&] {
        if (++steps == 1000)
            runner.GetLevel().Stop();
    });
    // The show command after the stopped one gets no answer: stopping ends the whole run, not just
    // the command.
    EXPECT_EQ(Run(runner, "board 6 6 11 5\nplay 1000\nshow\n"), "ok\nerror: stopped\n");
}

TEST_F(BoardRunnerTest, PlaysTheSameGameInAWindow)
{
    const std::string game = "board 8 8 5 5\nplay 15\nshow\nevents\nmoves\ndraw 5 1000\n";
    const auto expected = Run(game);
    // Without this, two runs that fail in the same way would count as equal.
    ASSERT_TRUE(expected.starts_with("ok\nok 15\n"));

    BoardRunner runner;
    Engine::Window window("Test", { 288, 512 });
    Engine::Painter painter;
    Engine::Display::SetWindowSize(window.GetSize());
    int drawn = 0;
    const auto drawing = runner.GetLevel().GetStepped().Add([&] {
        auto& drawing = Engine::World::Current().GetSystem<Engine::DrawSystem>();
        // Steps that give nothing new to draw are not counted below.
        if (!drawing.Build())
            return;
        window.Present(painter.GetPicture(), painter.Draw(drawing.GetList(), window.GetSize()));
        ++drawn;
    });
    EXPECT_EQ(Run(runner, game), expected);
    // Shows that the window was really drawn to during the game, without which equal answers would
    // prove little.
    EXPECT_GT(drawn, 100);
}

}
