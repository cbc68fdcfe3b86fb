#include "match3/levels/sketch/SketchMarks.h"

#include "engine/Error.h"

#include <fmt/format.h>

namespace Morvane::Match3 {

std::vector<SketchMark> FindMarks(const std::vector<std::string>& rows, int height, std::string_view letters)
{
    if (!rows.empty() && int(rows.size()) != height)
        throw Engine::FormatError("A layer has as many rows as its board");
    std::vector<SketchMark> marks;
    for (int row = 0; row < int(rows.size()); ++row) {
        int x = 0;
        for (const char letter : rows[size_t(row)]) {
            if (letter == ' ')
                continue;
            if (letters.find(letter) != std::string_view::npos)
                marks.push_back({ { x, height - 1 - row }, letter });
            else if (letter != '.')
                throw Engine::FormatError(fmt::format("A layer can't hold '{}'", letter));
            ++x;
        }
    }
    return marks;
}

}
