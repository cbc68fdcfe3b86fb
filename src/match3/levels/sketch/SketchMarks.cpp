/*
 * Reads drawings made of letters: ReadRows strips the blanks and checks the width, and FindMarks
 * builds on it to turn a layer into places counted from the bottom.
 */
#include "match3/levels/sketch/SketchMarks.h"

#include "engine/Error.h"

#include <fmt/format.h>

namespace Morvane::Match3 {

std::vector<std::string> ReadRows(std::vector<std::string> rows)
{
    for (auto& row : rows) {
        // Kept for the message, which shows the row as it was drawn.
        const std::string drawn = row;
        std::erase(row, ' ');
        // The first row is stripped before any comparison, so "R G" and "RG" are equally long.
        if (row.size() != rows.front().size())
            throw Engine::FormatError(fmt::format("The row \"{}\" is not as long as the first one", drawn));
    }
    return rows;
}

std::vector<SketchMark> FindMarks(const std::vector<std::string>& rows, int height, std::string_view letters)
{
    if (!rows.empty() && int(rows.size()) != height)
        throw Engine::FormatError("A layer has as many rows as its board");
    std::vector<SketchMark> marks;
    // On a board nine rows high, the first row gets y = 8 and the last one 0.
    int y = height;
    for (const auto& row : ReadRows(rows)) {
        --y;
        for (int x = 0; x < int(row.size()); ++x) {
            const char letter = row[size_t(x)];
            if (letters.find(letter) != std::string_view::npos)
                marks.push_back({ { x, y }, letter });
            else if (letter != '.')
                throw Engine::FormatError(fmt::format("A layer can't hold '{}'", letter));
        }
    }
    return marks;
}

}
