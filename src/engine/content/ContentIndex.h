#pragma once

#include "engine/content/ContentValue.h"
#include "engine/content/PackTable.h"

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// The content files of the game and of its packs, and the names under which they can be found besides their paths.
/// Paths are written as in the content: from the folder, with "/", without ending.
class ContentIndex {
public:
    /// What a pack's list names is only taken from the pack.
    explicit ContentIndex(std::filesystem::path folder);

    /// Whether the path is relative and has no step upwards.
    static bool StaysInside(const std::filesystem::path& path);
    bool HasFile(const std::string& path) const { return _guids.contains(path) || Contains(path + ".json"); }
    bool Contains(const std::string& nameWithEnding) const { return !FindFile(nameWithEnding).empty(); }
    /// Throws an IOError for a file that can't be read, also for one outside the folder.
    std::string ReadFile(const std::string& nameWithEnding) const;

    /// Whether the game lacks one of the packs that it knows.
    bool IsPackMissing() const;
    /// Whether the asset of that name comes with such a pack.
    bool IsMissing(const std::string& path) const;

    /// None without such an address or GUID.
    const std::string* FindNamed(const std::string& addressOrGuid);
    /// Empty for a path that has no file.
    std::string FindGuid(const std::string& path);
    /// In alphabetical order.
    const std::vector<std::string>& GetPaths();
    /// The same by the "type" of the files, without those that are "abstract".
    const std::map<std::string, std::vector<std::string>>& GetPathsByType();

    /// "type", "guid", "address" and "abstract" stand before everything else in a file, so that nobody has to read
    /// further for them.
    static bool IsHead(std::string_view member);
    /// Throws a ContentError when one of them stands further below.
    static void CheckHead(const ContentValue& file);
    /// The GUID of a file that names none: always the same for the same path.
    static std::string MakeGuid(const std::string& path);

private:
    void ReadHeads();
    void AddName(const std::string& name, const std::string& path);
    /// Empty for a file that is nowhere.
    std::filesystem::path FindFile(const std::string& nameWithEnding) const;
    bool IsFrom(const std::filesystem::path& folder, const std::string& name) const;

    PackTable _packTable;
    std::vector<std::filesystem::path> _folders; ///< first the game's own
    std::vector<std::string> _paths;
    std::map<std::string, std::string> _named;
    std::map<std::string, std::string> _guids; ///< by path
    std::map<std::string, std::vector<std::string>> _pathsByType;
    bool _isRead = false;
};

}
