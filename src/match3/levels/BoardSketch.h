#pragma once

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// A board drawn by a designer, top row first: `.` is an open cell that the game fills, `#` no cell, and R G B Y P are
/// chips that stand there from the beginning. New chips come in at the top cell of each column.
class BoardSketch {
public:
    explicit BoardSketch(std::vector<std::string> rows);

    /// The same board as the level builder reads it.
    std::string ToLayout() const;

private:
    char GetLetter(int x, int y) const;
    int GetTopRow(int x) const;

    std::vector<std::string> _rows; ///< bottom row first
    int _width = 0;
};

}
