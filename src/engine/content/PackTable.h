#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// Which part of the content comes with which pack. `packs/<pack>.txt` names it line by line: an asset, or the
/// beginning of several with a * behind it. What stands behind "but" remains with the game.
class PackTable {
public:
    /// The lists in the content's folder; there may be none.
    explicit PackTable(const std::filesystem::path& content);

    /// For the path of an asset, with or without ending. Empty for what the game always has.
    std::string FindPack(std::string_view path) const;
    std::vector<std::string> GetPacks() const;
    /// Throws for a line that names none of these paths.
    void CheckAllUsed(const std::vector<std::string>& paths) const;

private:
    struct Row {
        bool Fits(std::string_view path) const;

        std::string Place; ///< file and line
        std::string Start;
        bool IsWhole = false;
        bool IsPacked = true;
    };
    struct Pack {
        std::string Name;
        std::vector<Row> Rows;
    };

    std::vector<Pack> _packs;
};

}
