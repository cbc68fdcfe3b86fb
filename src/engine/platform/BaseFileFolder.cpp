/*
 * Turns a path into one seen from the top, below the path that was pushed last.
 */
#include "engine/platform/BaseFileFolder.h"

#include "engine/Error.h"

#include <algorithm>
#include <filesystem>

namespace Morvane::Engine {

std::string BaseFileFolder::GetFullPath(std::string_view path) const
{
    namespace fs = std::filesystem;
    const fs::path relative(path);
    const fs::path whole = _paths.empty() ? relative : _paths.back() / relative;
    // Any `..` is refused, even in `a/../b`; an absolute path would replace the pushed one.
    if (relative.empty() || whole.is_absolute() || std::ranges::find(whole, "..") != whole.end())
        throw ArgumentError("The path '" + std::string(path) + "' leads out of its folder.", "path");
    return whole;
}

}
