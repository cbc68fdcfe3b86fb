#pragma once

#include <filesystem>

namespace Morvane::Engine {

/// Where the game keeps what must outlast it: a folder of its own below $XDG_DATA_HOME, for its owner only.
class DataFolder {
public:
    static const std::filesystem::path& Get();
    /// Throws an IOError when something was saved there that can't be read now, so that it is not taken for nothing.
    static void CheckReadable();
    /// For tests, and for whoever starts the game with another one.
    static void Set(std::filesystem::path path);

private:
    static std::filesystem::path _path;
};

}
