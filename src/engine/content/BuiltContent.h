#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

namespace Morvane::Engine {

class Asset;

/// Pictures, sounds and fonts as the build has made them, beside the program.
namespace BuiltContent {
    std::filesystem::path GetFolder();

    /// Makes pictures and the font known; also without a window, since texts are measured.
    void Load();

    /// "pictures/board/chip-red", "sounds/swap". None for any other name. A new kind of built asset is added here.
    std::shared_ptr<Asset> Find(const std::string& path);
    std::vector<std::string> GetPaths();
}

}
