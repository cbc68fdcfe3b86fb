/*
 * Turns a board drawn in letters into the layout text that the level builder reads. The
 * constructor tidies and checks the rows once and stores them bottom row first, so that the index
 * of a row is its y; ToLayout then walks over them and relies on that order and on valid letters.
 */
#include "match3/levels/BoardSketch.h"

#include "engine/Error.h"

#include <fmt/format.h>

#include <algorithm>
#include <string_view>

namespace Morvane::Match3 {

namespace {

    /// The numbers that the game's templates have in the layout.
    constexpr int CellOrigin = 1;
    constexpr int GeneratingCellOrigin = 2;
    constexpr int FirstChipOrigin = 10;
    constexpr int RandomRuleOrigin = 50;
    // A letter's place is added to FirstChipOrigin: R gives 10, B 12 and P 14. Another order here
    // would give the letters other chips.
    constexpr std::string_view ChipLetters = "RGBYP";
    constexpr char NoCell = '#';
    constexpr char OpenCell = '.';

    std::string DescribeObject(int origin, const std::string& children)
    {
        return fmt::format(R"({{ "Factory": {}, "Object": {{ "children": {{ {} }} }} }})", origin, children);
    }

    /// All colours, equally often, at the beginning and later.
    std::string DescribeGeneration()
    {
        std::vector<std::string> weights;
        for (size_t i = 0; i < ChipLetters.size(); ++i)
            weights.push_back(fmt::format(R"({{ "OriginId": {}, "Value": 1 }})", FirstChipOrigin + int(i)));
        return fmt::format(
            R"("GenerationSystem": {{ "iterationsCount": 10, "triesCount": 10, "chipsBeforeReducing": 20, "specialRules": [],
                "rules": [ {{ "Stage": 3, "Name": "Colours",
                    "ChipRule": {{ "Factory": {}, "Object": {{ "chipWeights": {{ "Items": [ {} ] }} }} }} }} ] }})",
            RandomRuleOrigin, fmt::join(weights, ", "));
    }

    std::string DescribePosition(const char* name, int x, int y)
    {
        return fmt::format(R"("{}": {{ "x": {}, "y": {} }})", name, x, y);
    }

}

BoardSketch::BoardSketch(std::vector<std::string> rows)
    : _rows(std::move(rows))
{
    // The drawing "R." above "#G" becomes row 0 "#G" and row 1 "R.", so R stands at x 0, y 1.
    std::ranges::reverse(_rows);
    for (auto& row : _rows) {
        // Spaces go before the width is measured: "R G B" is 3 cells wide.
        std::erase(row, ' ');
        _width = std::max(_width, int(row.size()));
        for (const char letter : row)
            if (letter != NoCell && letter != OpenCell && ChipLetters.find(letter) == ChipLetters.npos)
                throw Engine::FormatError(fmt::format("A board can't hold '{}'", letter));
    }
}

std::string BoardSketch::ToLayout() const
{
    std::vector<std::string> cells;
    std::vector<std::string> chips;
    for (int y = 0; y < int(_rows.size()); ++y) {
        for (int x = 0; x < _width; ++x) {
            const char letter = GetLetter(x, y);
            if (letter == NoCell)
                continue;
            // In "R." above "#G", both cells of the upper row generate and get origin 2. The cell
            // under G gets origin 1, and G itself becomes a chip with origin 11.
            const bool isGenerating = y == GetTopRow(x);
            std::string parts = R"("CellComponent_0": { )" + DescribePosition("gridPosition", x, y) + " }";
            if (isGenerating)
                parts += R"(, "GeneratorComponent_1": { )" + DescribePosition("cellGridPosition", x, y) + " }";
            cells.push_back(DescribeObject(isGenerating ? GeneratingCellOrigin : CellOrigin, parts));
            if (letter != OpenCell)
                chips.push_back(DescribeObject(FirstChipOrigin + int(ChipLetters.find(letter)),
                    R"("ChipComponent_0": { )" + DescribePosition("cellGridPosition", x, y) + " }"));
        }
    }
    cells.insert(cells.end(), chips.begin(), chips.end()); // a chip looks for its cell at once
    // The finished parts go in as arguments, so fmt does not read their braces as its own; only
    // those of this pattern have to be doubled.
    return fmt::format(R"({{ {},
        "GridSystem": {{ "width": {}, "height": {}, "SynchronizableRoots": [ {} ] }} }})",
        DescribeGeneration(), _width, _rows.size(), fmt::join(cells, ",\n"));
}

// Rows may differ in length: what a short one lacks on its right counts as no cell.
char BoardSketch::GetLetter(int x, int y) const
{
    const auto& row = _rows[size_t(y)];
    return x < int(row.size()) ? row[size_t(x)] : NoCell;
}

int BoardSketch::GetTopRow(int x) const
{
    // Goes down from the highest row past places without a cell, so a column that starts with "#"
    // generates further down. A column without any cell gives -1, which equals no y.
    int top = int(_rows.size()) - 1;
    while (top >= 0 && GetLetter(x, top) == NoCell)
        --top;
    return top;
}

}
