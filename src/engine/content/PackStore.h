#pragma once

#include <algorithm>
#include <cstdint>
#include <filesystem>
#include <stop_token>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// A pack as the list at its address has it.
struct PackInfo {
    std::string Name;
    uint64_t Size = 0; ///< of its zip file
    std::string Digest; ///< SHA-256 of that

    /// Throws an Error for a list that can't be right.
    static std::vector<PackInfo> ReadList(std::string_view text);
};

/// The packs that have been installed, each in a folder of its own. It is there as a whole or not at all, whenever the
/// game is ended.
class PackStore final {
public:
    static constexpr const char* ListName = "packs.json"; ///< at an address: the packs that it has
    static constexpr size_t LargestList = 4 << 20;
    static constexpr const char* FilesName = "packs/files.json"; ///< in a pack: its files with their sizes and digests
    /// Content and what the build makes of it, nothing that could be run.
    static bool MayHold(const std::filesystem::path& file)
    {
        constexpr std::string_view Endings[] = { ".json", ".txt", ".qoi", ".wav", ".opus", ".model" };
        return std::ranges::find(Endings, file.extension()) != std::end(Endings);
    }

    explicit PackStore(std::filesystem::path folder)
        : _folder(std::move(folder))
    {
    }

    const std::filesystem::path& GetFolder() const { return _folder; }
    bool Has(const PackInfo& pack) const;
    /// Checks the zip file and all that it holds, and puts it in the place of what the store had under that name.
    /// Throws an InvalidDataError when this isn't the pack, and an IOError when it can't be written.
    void Install(const PackInfo& pack, const std::filesystem::path& zip, const std::stop_token& stop = {}) const;
    /// All packs of a folder that the store doesn't have yet. Gives what went wrong.
    std::vector<std::string> InstallAll(const std::filesystem::path& from) const;

    /// The folders of all packs.
    std::vector<std::filesystem::path> FindPacks() const;
    /// Packs whose files are no longer those that were installed go, so that they can come again. Gives their names.
    /// What a killed game has half unpacked goes too, so nobody may be installing meanwhile.
    std::vector<std::string> RemoveDamaged() const;
    /// Takes a pack over from another store, in the place of its own.
    void Take(const std::filesystem::path& pack) const;

private:
    std::filesystem::path _folder;
};

}
