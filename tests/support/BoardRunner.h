/*
 * Declares a runner that keeps one level and drives it through text commands. Run reads them from
 * a stream, and the handlers share one signature so that Execute can call them through a table of
 * member pointers. State lasts from one command to the next in _level.
 */
#pragma once

#include "support/LevelRunner.h"

#include <iosfwd>
#include <string>

namespace Morvane::Match3 {

class CommandLine;

/// Plays levels by commands, one a line. Each is answered before the next one is read.
class BoardRunner {
public:
    void Run(std::istream& commands, std::ostream& answers);

    // Gives the caller the same level that the commands act on, not a copy.
    LevelRunner& GetLevel() { return _level; }

private:
    std::string Execute(const std::string& text, std::istream& more);

    std::string OpenFilled(CommandLine& line, std::istream&);
    // Unlike the other handlers it reads on in the input, for the rows that follow its line.
    std::string OpenDrawn(CommandLine& line, std::istream& more);
    std::string OpenNamed(CommandLine& line, std::istream&);
    std::string Swipe(CommandLine& line, std::istream&);
    std::string Tap(CommandLine& line, std::istream&);
    std::string DoubleTap(CommandLine& line, std::istream&);
    std::string ListMoves(CommandLine& line, std::istream&);
    std::string Play(CommandLine& line, std::istream&);
    std::string Attempt(CommandLine& line, std::istream&);
    std::string Show(CommandLine& line, std::istream&);
    std::string ListEvents(CommandLine& line, std::istream&);
    std::string Draw(CommandLine& line, std::istream&);
    std::string ShowState(CommandLine& line, std::istream&);
    std::string SetSpeed(CommandLine& line, std::istream&);

    void CheckOpen() const;
    void CheckPlayable();
    CellComponent& TakeCell(CommandLine& line);
    PlayerAction& ChooseLikeAPerson(const LevelRunner::Actions& moves, unsigned mood) const;
    std::string DescribeGoals() const;

    LevelRunner _level;
};

}
