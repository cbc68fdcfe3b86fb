/*
 * Answers text commands that open a match-3 level, make gestures on it, play it automatically and
 * report on it. Run passes each line that isn't blank to Execute, which picks a handler by the
 * first word and turns a thrown std::exception into an answer. Handlers finish parsing and
 * checking before they act on the shared _level, so a command refused on the way leaves it as it
 * was. Play and Attempt ask the level for its moves again before each one they make, because the
 * last one has changed the board.
 */
#include "support/BoardRunner.h"

#include "core/util/ICustomRandom.h"
#include "engine/content/EnumNames.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/actions/ChipActivationPlayerAction.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipActivator.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/requirements/ChipCleanupRequirementInstance.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesLimitationInstance.h"
#include "match3/mechanics/layers/LayerCleanupRequirementInstance.h"
#include "match3/specials/ICombinationSystem.h"
#include "support/ChipLetters.h"
#include "support/CommandLine.h"
#include "support/RunnerLevels.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <array>
#include <iostream>
#include <limits>
#include <map>
#include <random>
#include <ranges>

namespace Morvane::Match3 {

namespace {

    using Lines = std::vector<std::string>;

    // These bound what a command may ask for. LowestNumber and HighestNumber serve where any int
    // will do, such as a seed, or a coordinate that TakeCell checks against the grid.
    constexpr int LongestSide = 64;
    constexpr int MostColors = 5;
    constexpr int MostDraws = 1'000'000;
    constexpr int HighestNumber = std::numeric_limits<int>::max();
    constexpr int LowestNumber = std::numeric_limits<int>::min();

    // Read both ways: Swipe looks up the word, GetName the value, so a direction listed by "moves"
    // is a word that "swipe" understands.
    const std::map<std::string, Direction> Directions {
        { "up", Direction::Up },
        { "down", Direction::Down },
        { "left", Direction::Left },
        { "right", Direction::Right },
    };

    std::string GetName(Direction direction)
    {
        // The result is used without a test for the end, so the direction has to be one of the
        // four in the map.
        return std::ranges::find(Directions, direction, [](const auto& each) { return each.second; })->first;
    }

    /// What the player does for it, and with which cell: "2 3 right".
    std::string Describe(const PlayerAction& action)
    {
        const auto describe = [](Engine::Vector2Int position, const std::string& gesture) {
            return fmt::format("{} {} {}", position.X, position.Y, gesture);
        };
        // For a swap the gesture is told from the source cell: from 2 3 to 3 3 the difference is 1
        // 0, and that is what gives the direction.
        if (const auto* move = dynamic_cast<const ChipMovePlayerAction*>(&action)) {
            const auto from = move->Source->GetGridPosition();
            return describe(from, GetName(GetDirection(move->Target->GetGridPosition() - from)));
        }
        // The cast is to a reference, so an action of any third kind throws std::bad_cast, which
        // Execute answers as an error.
        const auto& activator = dynamic_cast<const ChipActivationPlayerAction&>(action).GetActivator();
        const bool isDoubleTap = activator.GetActivationMode() == ChipActivator::ActivationMode::DoubleTab;
        return describe(activator.GetChip()->GetCell()->GetGridPosition(), isDoubleTap ? "doubletap" : "tap");
    }

    /// How much the player still has to do for it. What a board is to be cleared of is counted down to nothing.
    int CountLeft(const CountedRequirementInstance& goal)
    {
        // For both cleanup kinds the counter is itself what is left. Other goals count upwards, so
        // 4 of 10 leaves 6, and 12 of 10 leaves 0 rather than -2.
        const bool isCleanup = dynamic_cast<const LayerCleanupRequirementInstance*>(&goal) ||
            dynamic_cast<const ChipCleanupRequirementInstance*>(&goal);
        return isCleanup ? goal.GetCounter() : std::max(0, goal.GetRequiredCount() - goal.GetCounter());
    }

    std::string AnswerList(const Lines& lines)
    {
        // The closing "end" tells the reader where an answer of unknown length stops. An empty
        // list is "end" alone, without a blank line before it.
        return fmt::format("{}{}end", fmt::join(lines, "\n"), lines.empty() ? "" : "\n");
    }

}

void BoardRunner::Run(std::istream& commands, std::ostream& answers)
{
    // The stop is tested before reading, so no further line is taken from the input once the level
    // has stopped. std::endl flushes each answer, which a program waiting for it before its next
    // command depends on.
    for (std::string line; !_level.IsStopped() && std::getline(commands, line);)
        if (!CommandLine(line).IsAtEnd())
            answers << Execute(line, commands) << std::endl;
}

std::string BoardRunner::Execute(const std::string& text, std::istream& more)
{
    struct Command {
        std::string Usage;
        std::string (BoardRunner::*Run)(CommandLine&, std::istream&);
    };
    // The first word of Usage is also the name that Execute looks for, so help and lookup can't
    // drift apart. A new command needs only its line here and a handler of the same signature.
    static const std::array Commands {
        Command { "board WIDTH HEIGHT SEED COLOURS", &BoardRunner::OpenFilled },
        Command { "rows COUNT", &BoardRunner::OpenDrawn },
        Command { "level NAME [SEED]", &BoardRunner::OpenNamed },
        Command { "swipe X Y up|down|left|right", &BoardRunner::Swipe },
        Command { "tap X Y", &BoardRunner::Tap },
        Command { "doubletap X Y", &BoardRunner::DoubleTap },
        Command { "moves", &BoardRunner::ListMoves },
        Command { "play COUNT", &BoardRunner::Play },
        Command { "attempt SEED [careless]", &BoardRunner::Attempt },
        Command { "show", &BoardRunner::Show },
        Command { "events", &BoardRunner::ListEvents },
        Command { "draw COUNT LIMIT", &BoardRunner::Draw },
        Command { "state", &BoardRunner::ShowState },
        Command { "speed game|fast", &BoardRunner::SetSpeed },
    };
    // Parsing happens inside the try too, so a malformed line costs one error answer and the loop
    // in Run goes on.
    try {
        CommandLine line(text);
        const auto name = line.TakeWord();
        // For "tap X Y" the name is cut at the first space. "show" has none, find gives npos, and
        // substr then keeps the whole text.
        const auto command = std::ranges::find(
            Commands, name, [](const Command& each) { return each.Usage.substr(0, each.Usage.find(' ')); });
        if (command == Commands.end())
            throw Engine::FormatError(fmt::format("there is no command '{}', only {}", name,
                fmt::join(Commands | std::views::transform(&Command::Usage), ", ")));
        return (this->*command->Run)(line, more);
    } catch (const std::exception& error) {
        return std::string("error: ") + error.what();
    }
}

// Levels

std::string BoardRunner::OpenFilled(CommandLine& line, std::istream&)
{
    const int width = line.TakeNumber(1, LongestSide);
    const int height = line.TakeNumber(1, LongestSide);
    const int seed = line.TakeNumber(LowestNumber, HighestNumber);
    const int colors = line.TakeNumber(1, MostColors);
    line.End();
    // Reached only when all four numbers are in range and nothing follows them, so a mistyped
    // command doesn't replace the level that is open.
    _level.OpenFilled({ width, height }, seed, colors);
    return "ok";
}

std::string BoardRunner::OpenDrawn(CommandLine& line, std::istream& more)
{
    const int count = line.TakeNumber(1, LongestSide);
    Lines rows;
    // The rows are read before End checks the command's own line. Otherwise a surplus word there
    // would leave them in the input, to be run as commands.
    for (std::string row; int(rows.size()) < count && std::getline(more, row);)
        rows.push_back(row);
    line.End();
    if (int(rows.size()) < count)
        throw Engine::FormatError("there are rows missing");
    // A row has to be a single word. The first one is compared with itself, already reduced to its
    // word, so for it only the limit on length counts; the others are measured against it.
    for (auto& row : rows) {
        CommandLine letters(row);
        row = letters.TakeWord();
        letters.End();
        if (row.size() != rows.front().size() || row.size() > size_t(LongestSide))
            throw Engine::FormatError("the rows must be of one length, up to " + std::to_string(LongestSide));
    }
    _level.OpenDrawn(rows);
    return "ok";
}

std::string BoardRunner::OpenNamed(CommandLine& line, std::istream&)
{
    const auto name = line.TakeWord();
    // Without a second word the seed stays empty and is passed on so, which keeps "no seed given"
    // apart from a seed of 0.
    std::optional<int> seed;
    if (!line.IsAtEnd())
        seed = line.TakeNumber(LowestNumber, HighestNumber);
    line.End();
    _level.OpenNamed(name, seed);
    return "ok";
}

// Enough for questions, which can still be asked about a level that has ended. Whatever makes a
// move goes through CheckPlayable instead.
void BoardRunner::CheckOpen() const
{
    if (!_level.IsOpen())
        throw Engine::InvalidOperationError("no level is open");
}

void BoardRunner::CheckPlayable()
{
    CheckOpen();
    if (_level.GetEvents().GetResult())
        throw Engine::InvalidOperationError("the level has ended");
}

// Gestures

CellComponent& BoardRunner::TakeCell(CommandLine& line)
{
    // Any int is accepted here, and the null check below refuses positions without a cell, holes
    // in the board included. The reference returned points into the open level's grid.
    const int x = line.TakeNumber(LowestNumber, HighestNumber);
    const int y = line.TakeNumber(LowestNumber, HighestNumber);
    CheckPlayable();
    const auto cell = _level.GetGrid().GetCell({ x, y });
    if (!cell)
        throw Engine::ArgumentError(fmt::format("there is no cell at {} {}", x, y));
    return *cell;
}

std::string BoardRunner::Swipe(CommandLine& line, std::istream&)
{
    // TakeCell consumes just the two numbers, so the direction is the next word on the line.
    auto& cell = TakeCell(line);
    const auto direction = Directions.find(line.TakeWord());
    if (direction == Directions.end())
        throw Engine::FormatError("a swipe goes up, down, left or right");
    line.End();
    _level.Swipe(cell, direction->second);
    return "ok";
}

std::string BoardRunner::Tap(CommandLine& line, std::istream&)
{
    auto& cell = TakeCell(line);
    line.End();
    _level.Tap(cell);
    return "ok";
}

std::string BoardRunner::DoubleTap(CommandLine& line, std::istream&)
{
    auto& cell = TakeCell(line);
    line.End();
    _level.DoubleTap(cell);
    return "ok";
}

// Moves

std::string BoardRunner::ListMoves(CommandLine& line, std::istream&)
{
    line.End();
    CheckOpen();
    Lines lines;
    // The weight follows the gesture in its shortest form, so 2.5 gives a line like "2 3 right
    // 2.5".
    for (const auto& action : _level.FindBestMoves())
        lines.push_back(fmt::format("{} {:g}", Describe(*action), action->GetWeight()));
    return AnswerList(lines);
}

std::string BoardRunner::Play(CommandLine& line, std::istream&)
{
    const int count = line.TakeNumber(0, HighestNumber);
    line.End();
    CheckPlayable();
    int made = 0;
    // Stops at the count, at a result or when there is no move left, whichever comes first. If the
    // third of five moves ends the level, the answer is "ok 3".
    for (; made < count && !_level.GetEvents().GetResult(); ++made) {
        const auto moves = _level.FindBestMoves();
        if (moves.empty())
            break;
        _level.Play(*moves.front());
    }
    return fmt::format("ok {}", made);
}

/// Plays the level to its end. Somebody careless makes any move four times out of ten.
std::string BoardRunner::Attempt(CommandLine& line, std::istream&)
{
    // This generator belongs to the attempt alone, so the same seed repeats the same series of
    // choices. Numbers below 0 are refused, so the cast keeps the value.
    std::mt19937 random(unsigned(line.TakeNumber(0, HighestNumber)));
    const bool isCareless = !line.IsAtEnd();
    if (isCareless && line.TakeWord() != "careless")
        throw Engine::FormatError("an attempt is careless or as good as can be");
    line.End();
    CheckPlayable();
    int made = 0;
    // There is no limit on the number of moves: only a result or an empty list of moves ends the
    // loop.
    for (; !_level.GetEvents().GetResult(); ++made) {
        const auto moves = _level.FindBestMoves();
        if (moves.empty())
            break;
        // A careless player draws first: 0 to 3 picks a move at random, 4 to 9 falls through to
        // the usual choice. For a careful one the && skips that draw, so each move takes one
        // number from the generator instead of two.
        _level.Play(isCareless && random() % 10 < 4 ? *moves[random() % moves.size()]
                                                    : ChooseLikeAPerson(moves, random() % 10));
    }
    return fmt::format("ok {}", made);
}

/// The heaviest move, but special chips are there to be used, best of all two together.
PlayerAction& BoardRunner::ChooseLikeAPerson(const LevelRunner::Actions& moves, unsigned mood) const
{
    // Moves must not be empty, and must outlive the returned reference, which points to one of its
    // actions.
    const auto combinations = _level.Find<ICombinationSystem>();
    const auto isCombination = [&](const auto& action) {
        const auto* move = dynamic_cast<const ChipMovePlayerAction*>(action.get());
        return move && combinations->CanCombine(move->Source->GetChip(), move->Target->GetChip());
    };
    const auto isActivation = [](const auto& action) {
        return dynamic_cast<const ChipActivationPlayerAction*>(action.get()) != nullptr;
    };
    // The end stands for "nothing special chosen". Moods 0 to 2 look for a combination and mood 3
    // for an activation; from 4 on, or when the search fails, the first move is taken. A failed
    // search for a combination doesn't go on to activations.
    auto chosen = moves.end();
    if (mood < 3)
        chosen = std::ranges::find_if(moves, isCombination);
    else if (mood < 4)
        chosen = std::ranges::find_if(moves, isActivation);
    return chosen == moves.end() ? *moves.front() : **chosen;
}

// Questions

std::string BoardRunner::Show(CommandLine& line, std::istream&)
{
    line.End();
    CheckOpen();
    const auto& grid = _level.GetGrid();
    Lines lines;
    // Compares before it decrements, so a height of 3 visits 2, 1 and 0, and the highest row is
    // written first.
    for (int y = grid.GetHeight(); y-- > 0;) {
        auto& row = lines.emplace_back();
        for (int x = 0; x < grid.GetWidth(); ++x) {
            const auto cell = grid.GetCell({ x, y });
            // The order matters: the cell is tested for null before it is asked anything, and its
            // chip is touched only when it isn't empty.
            row += !cell ? '#' : cell->IsEmpty() ? '.' : ChipLetters::Get(*cell->GetChip());
        }
    }
    return AnswerList(lines);
}

std::string BoardRunner::ListEvents(CommandLine& line, std::istream&)
{
    line.End();
    CheckOpen();
    return AnswerList(_level.GetEvents().Take());
}

std::string BoardRunner::Draw(CommandLine& line, std::istream&)
{
    const int count = line.TakeNumber(0, MostDraws);
    const int limit = line.TakeNumber(0, HighestNumber);
    line.End();
    CheckOpen();
    // These numbers come from the source the level registers under this id, not from a generator
    // made here. All are collected before answering, hence the limit on the count.
    const auto random = _level.Find<Core::ICustomRandom>(Match3Ids::Random);
    std::vector<int> values;
    for (int i = 0; i < count; ++i)
        values.push_back(random->Next(limit));
    return fmt::format("{}", fmt::join(values, " "));
}

std::string BoardRunner::ShowState(CommandLine& line, std::istream&)
{
    line.End();
    CheckOpen();
    const auto result = _level.GetEvents().GetResult();
    // Stays the JSON word null when no limitation counts moves. If several do, the last one is
    // reported.
    std::string moves = "null";
    for (const auto& limitation : _level.Find<LimitationsSystem>()->GetLimitations())
        if (const auto* limit = dynamic_cast<const MovesLimitationInstance*>(limitation.get()))
            moves = std::to_string(limit->GetRemainingMoves());
    // Doubled braces are fmt's way to write a single one. A result is put in quotes but its
    // absence is a bare null, so a running level with 12 moves left has "result":null,"moves":12.
    return fmt::format(R"({{"state":"{}","result":{},"moves":{},"goals":[{}]}})",
        Engine::GetEnumName(_level.Find<ILevelCompletionRule>()->GetState()),
        result ? "\"" + Engine::GetEnumName(*result) + "\"" : "null", moves, DescribeGoals());
}

/// By the names that levels give them, but for the one that no chip can meet.
std::string BoardRunner::DescribeGoals() const
{
    Lines goals;
    for (const auto& each : _level.Find<IGoalsSystem>()->GetGoals()) {
        // Goals that aren't counted have no number to report and are left out.
        const auto* goal = dynamic_cast<const CountedRequirementInstance*>(each.get());
        if (goal && goal->GetBaseRequirement().GetPath() != RunnerLevels::Goal)
            goals.push_back(
                fmt::format(R"({{"name":"{}","left":{}}})", goal->GetBaseRequirement().GetName(), CountLeft(*goal)));
    }
    return fmt::format("{}", fmt::join(goals, ","));
}

std::string BoardRunner::SetSpeed(CommandLine& line, std::istream&)
{
    const auto speed = line.TakeWord();
    line.End();
    // Checked before the call, since any word but "fast" would otherwise pass for "game". No level
    // has to be open for this.
    if (speed != "game" && speed != "fast")
        throw Engine::FormatError("the speed is game or fast");
    _level.SetFast(speed == "fast");
    return "ok";
}

}
