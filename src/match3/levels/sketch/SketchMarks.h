#pragma once

#include "engine/Vector.h"

#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Match3 {

/// A letter of a drawing that lies over a board's sketch.
struct SketchMark {
    Engine::Vector2Int Place; ///< with y upwards, as the game counts
    char Letter;
};

/// A drawing without its blanks. Throws when a letter is missing in a row, or one too many.
std::vector<std::string> ReadRows(std::vector<std::string> rows);

/// Top row first; `.` is no mark. Throws for other letters than those given, and for a drawing that is not as high as
/// its board. One without rows has no marks.
std::vector<SketchMark> FindMarks(const std::vector<std::string>& rows, int height, std::string_view letters);

}
