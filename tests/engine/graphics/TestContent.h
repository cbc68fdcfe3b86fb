#pragma once

#include <filesystem>

namespace Morvane::Engine {

/// What the build has made for the game, beside the tests.
inline std::filesystem::path GetTestContent()
{
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
}

}
