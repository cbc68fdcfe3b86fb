/*
 * Finds content files in the game's own folder and in the pack folders, and indexes them by path,
 * GUID, address and type. Direct lookups go through FindFile, which asks IsFrom whether a folder
 * may supply the name. The index is filled by ReadHeads on the first call of a getter that needs
 * it. ReadHeads takes the head of a file without building its values, and CheckHead guards the
 * order of members that this relies on.
 */
#include "engine/content/ContentIndex.h"

#include "engine/Log.h"
#include "engine/content/JsonReader.h"
#include "engine/content/Packs.h"
#include "engine/platform/Digest.h"

#include <algorithm>
#include <fstream>
#include <iterator>

namespace Morvane::Engine {

namespace {

    /// Reads the head of a content file and stops there.
    class HeadReader final : private JsonReader {
    public:
        static std::map<std::string, std::string> Read(std::string_view text)
        {
            HeadReader reader;
            try {
                // The static Read hides the one of the base class, hence the cast. What was
                // gathered before an error is still returned.
                static_cast<JsonReader&>(reader).Read(text);
            } catch (const JsonError&) {
                // Whoever loads the file hears of it.
            }
            return std::move(reader._members);
        }

    private:
        void OnNull() override { Stop(); }
        // False is stored as an empty text, so for "abstract" it counts the same as a missing
        // member.
        void OnBool(bool value) override { _members[_name] = value ? "true" : ""; }
        void OnNumber(std::string_view) override { Stop(); }
        void OnText(std::string text) override { _members[_name] = std::move(text); }
        void OnListBegun() override { Stop(); }
        void OnListEnded() override { }
        void OnObjectBegun() override
        {
            // The outermost object begins before a name is known; a later one would be the value
            // of a head member.
            if (!_name.empty())
                Stop();
        }
        void OnName(std::string name) override
        {
            if (!ContentIndex::IsHead(name))
                Stop();
            _name = std::move(name);
        }
        void OnObjectEnded() override { }

        std::map<std::string, std::string> _members;
        std::string _name;
    };

}

static std::string ReadWhole(const std::filesystem::path& path)
{
    // Opened at the end, so that tellg gives the size; the reading then starts from the front.
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file.is_open())
        throw IOError(path.string() + " can't be read");
    std::string text(size_t(file.tellg()), '\0');
    file.seekg(0);
    file.read(text.data(), std::streamsize(text.size()));
    return text;
}

// The pack table gets its copy before the folder is moved away, which holds because _packTable is
// declared before _folders. Pack folders whose name the table doesn't know are left out.
ContentIndex::ContentIndex(std::filesystem::path folder)
    : _packTable(folder)
    , _folders { std::move(folder) }
{
    const auto known = _packTable.GetPacks();
    for (const auto& pack : Packs::GetFolders())
        if (std::ranges::find(known, pack.filename().string()) != known.end())
            _folders.push_back(pack);
}

bool ContentIndex::StaysInside(const std::filesystem::path& path)
{
    // Whole steps are compared: "a/../b" is refused, "a..b" is not.
    return path.is_relative() && std::ranges::find(path, "..") == path.end();
}

std::filesystem::path ContentIndex::FindFile(const std::string& nameWithEnding) const
{
    if (!StaysInside(nameWithEnding))
        return {};
    std::error_code error;
    for (const auto& folder : _folders)
        if (IsFrom(folder, nameWithEnding) && std::filesystem::is_regular_file(folder / nameWithEnding, error))
            return folder / nameWithEnding;
    return {};
}

// Compares addresses, so the folder must be a reference into _folders; a copy would pass for a
// pack. The game's own folder is refused for names that belong to a pack.
bool ContentIndex::IsFrom(const std::filesystem::path& folder, const std::string& name) const
{
    return &folder != &_folders.front() || _packTable.FindPack(name).empty();
}

std::string ContentIndex::ReadFile(const std::string& nameWithEnding) const
{
    const auto file = FindFile(nameWithEnding);
    if (file.empty())
        throw IOError("there is no file \"" + nameWithEnding + "\"");
    return ReadWhole(file);
}

bool ContentIndex::IsPackMissing() const { return !std::ranges::all_of(_packTable.GetPacks(), &Packs::Has); }

bool ContentIndex::IsMissing(const std::string& path) const
{
    const auto pack = _packTable.FindPack(path);
    return !pack.empty() && !Packs::Has(pack);
}

// The pointer leads into _named, which doesn't change any more once ReadHeads is through.
const std::string* ContentIndex::FindNamed(const std::string& addressOrGuid)
{
    ReadHeads();
    const auto found = _named.find(addressOrGuid);
    return found == _named.end() ? nullptr : &found->second;
}

std::string ContentIndex::FindGuid(const std::string& path)
{
    ReadHeads();
    const auto found = _guids.find(path);
    return found == _guids.end() ? "" : found->second;
}

const std::vector<std::string>& ContentIndex::GetPaths()
{
    ReadHeads();
    return _paths;
}

const std::map<std::string, std::vector<std::string>>& ContentIndex::GetPathsByType()
{
    ReadHeads();
    return _pathsByType;
}

bool ContentIndex::IsHead(std::string_view member)
{
    return member == "type" || member == "guid" || member == "address" || member == "abstract";
}

void ContentIndex::CheckHead(const ContentValue& file)
{
    // With "type", "base", "guid" in this order it throws at "guid", since "base" has ended the
    // head.
    bool isBelow = false;
    for (const auto& [name, value] : file.AsObject()) {
        if (isBelow && IsHead(name))
            throw ContentError(value, "\"" + name + "\" must stand before everything else");
        isBelow |= !IsHead(name);
    }
}

std::string ContentIndex::MakeGuid(const std::string& path)
{
    std::string guid = ComputeMd5(path);
    // The positions count the hyphens already put in, so they must ascend: 32 digits become groups
    // of 8, 4, 4, 4 and 12.
    for (const size_t hyphen : { 8, 13, 18, 23 })
        guid.insert(hyphen, "-");
    return guid;
}

/// Packs also hold the lists of their files and pictures.
static bool IsContent(const std::string& path) { return !path.starts_with("packs/") && !path.starts_with("pictures/"); }

void ContentIndex::ReadHeads()
{
    if (std::exchange(_isRead, true))
        return;
    // Sorted by path, which gives _paths its order. With emplace the first folder that has a path
    // wins, as in FindFile.
    std::map<std::string, std::filesystem::path> files;
    std::error_code error;
    for (const auto& folder : _folders)
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder, error))
            if (file.path().extension() == ".json") {
                const auto path = file.path().lexically_relative(folder).replace_extension().generic_string();
                if (IsContent(path) && IsFrom(folder, path))
                    files.emplace(path, file.path());
            }
    for (const auto& [path, file] : files) {
        _paths.push_back(path);
        auto head = HeadReader::Read(ReadWhole(file));
        AddName(_guids[path] = head.contains("guid") ? head["guid"] : MakeGuid(path), path);
        if (head.contains("address"))
            AddName(head["address"], path);
        // A file without "type" is listed under the empty text.
        if (head["abstract"].empty())
            _pathsByType[head["type"]].push_back(path);
    }
}

// A name stays with the file that had it first, which is the alphabetically first path because of
// the order in ReadHeads. The later file is logged and can still be found by its path.
void ContentIndex::AddName(const std::string& name, const std::string& path)
{
    const auto [known, isNew] = _named.emplace(name, path);
    if (!isNew)
        Log::Error(path + ": \"" + name + "\" is already the name of " + known->second);
}

}
