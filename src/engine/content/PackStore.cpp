/*
 * Installs packs so that each appears under its name only when complete. Install checks the zip
 * file against its PackInfo, unpacks it into a folder with the unfinished mark, adds the digest,
 * syncs, and then renames. FindPacks passes over marked folders and RemoveDamaged deletes them, so
 * nothing may be installed while that runs. Has compares just the stored digest, while
 * RemoveDamaged reads every listed file again. Names, paths and sizes in lists are checked as they
 * are read.
 */
#include "engine/content/PackStore.h"

#include "engine/content/ContentIndex.h"
#include "engine/content/ContentParser.h"
#include "engine/platform/Digest.h"
#include "engine/platform/FileSystem.h"
#include "engine/platform/ZipArchive.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <fstream>

#include <fcntl.h>
#include <unistd.h>

namespace Morvane::Engine {

namespace fs = std::filesystem;

namespace {

    // No pack comes near these.
    constexpr uint64_t LargestPack = uint64_t(1) << 30;
    constexpr uint64_t LargestContent = uint64_t(2) << 30;
    constexpr size_t MostFiles = 20'000;
    constexpr size_t LongestPath = 200;
    constexpr std::ptrdiff_t DeepestPath = 12;

    /// Holds the digest of the zip file, in a pack's folder.
    constexpr const char* DigestName = "digest";
    /// Begins the name of a folder that isn't a pack yet, or any more.
    constexpr const char* UnfinishedMark = ".unpacking-";

    bool IsUnfinished(const fs::path& folder) { return folder.filename().native().starts_with(UnfinishedMark); }

    struct PackedFile {
        std::string Path;
        uint64_t Size = 0;
        std::string Digest;
    };

    [[noreturn]] void Refuse(const std::string& reason) { throw InvalidDataError("This is no pack: " + reason); }

    uint64_t ReadSize(const ContentValue& value, uint64_t largest)
    {
        const int64_t size = value.AsInteger();
        if (size < 0 || uint64_t(size) > largest)
            Refuse("its sizes are wrong");
        return uint64_t(size);
    }

    // The name becomes a folder, a file name and part of a URL, so dots, slashes and capitals are
    // refused. Without a dot it can't begin like an unfinished folder either.
    bool IsPlainName(const std::string& name)
    {
        return !name.empty() && name.size() < 64 &&
            name.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789-") == name.npos;
    }

    // Capitals are refused, since digests are compared as text.
    bool IsDigest(const std::string& text)
    {
        return text.size() == 64 && text.find_first_not_of("0123456789abcdef") == text.npos;
    }

    /// Nothing hidden, and nothing outside the pack.
    bool IsContentPath(const fs::path& path)
    {
        // Each folder and the file name count as one part: "a/b/c.json" has three. A file called
        // "digest" fails for its missing ending, so a pack can't bring the one that Install
        // writes.
        return path.native().size() <= LongestPath && std::distance(path.begin(), path.end()) <= DeepestPath &&
            PackStore::MayHold(path) && ContentIndex::StaysInside(path) &&
            std::ranges::none_of(path, [](const fs::path& part) { return part.native().starts_with('.'); });
    }

    std::vector<PackedFile> ReadFiles(std::string_view text)
    {
        const auto list = ContentParser::Parse(text);
        const auto& items = list.Get("files").AsList();
        if (items.size() > MostFiles)
            Refuse("it has too many files");
        std::vector<PackedFile> files;
        // All files share this budget. After one of 1.5 GiB the next may have 0.5 GiB at most, so
        // the sum can neither pass the limit nor overflow.
        uint64_t left = LargestContent;
        for (const auto& item : items) {
            const auto& file = files.emplace_back(
                item.Get("path").AsText(), ReadSize(item.Get("size"), left), item.Get("digest").AsText());
            left -= file.Size;
            if (!IsContentPath(file.Path))
                Refuse("it must not have a file " + file.Path);
        }
        return files;
    }

    std::string ReadSmallFile(const fs::path& path)
    {
        std::error_code error;
        // A file that is missing or too large reads as empty, which Has takes for another digest
        // and InstallAll for no list.
        if (const auto size = fs::file_size(path, error); error || size > PackStore::LargestList)
            return "";
        std::ifstream file(path, std::ios::binary);
        return { std::istreambuf_iterator<char>(file), {} };
    }

    void WriteFile(const fs::path& path, std::string_view content)
    {
        fs::create_directories(path.parent_path());
        auto& system = FileSystem::GetCurrent();
        // O_EXCL makes a path that is listed twice fail instead of overwriting the first file.
        const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
        const bool isWritten = file >= 0 && system.WriteAll(file, content);
        // Kept before Close can change errno. A failed open or write is reported with this one, a
        // failure of Close alone with its own.
        const int reason = errno;
        const bool isClosed = file >= 0 && system.Close(file) == 0;
        if (!isWritten || !isClosed)
            throw IOError(path.string() + ": " + std::strerror(isWritten ? errno : reason));
    }

    void Unpack(const ZipArchive& archive, const fs::path& into, const std::stop_token& stop)
    {
        // The size is asked before reading, so that a huge list is never unpacked into memory.
        if (!archive.Exists(PackStore::FilesName) || archive.GetSize(PackStore::FilesName) > PackStore::LargestList)
            Refuse("it has no list of its files");
        const auto list = archive.Read(PackStore::FilesName);
        for (const auto& file : ReadFiles(list)) {
            // Asked between files, so a stop waits for the current one. It is an IOError because
            // it says nothing against the zip file, which PackDownload then keeps.
            if (stop.stop_requested())
                throw IOError("It has been stopped");
            // With equal sizes, the limits that ReadFiles has checked hold for the unpacked data
            // too.
            if (!archive.Exists(file.Path) || archive.GetSize(file.Path) != file.Size)
                Refuse("its file " + file.Path + " is missing or has another size");
            const auto content = archive.Read(file.Path);
            if (ComputeSha256(content) != file.Digest)
                Refuse("its file " + file.Path + " is another one");
            WriteFile(into / file.Path, content);
        }
        // Kept byte for byte, since IsWhole later checks the installed files against it.
        WriteFile(into / PackStore::FilesName, list);
    }

    bool IsWhole(const fs::path& pack)
    {
        // Only listed files are checked; others in the folder go unnoticed. An Error from the list
        // or a digest counts as damage.
        try {
            return std::ranges::all_of(ReadFiles(ReadSmallFile(pack / PackStore::FilesName)),
                [&](const auto& file) { return ComputeSha256OfFile(pack / file.Path) == file.Digest; });
        } catch (const Error&) {
            return false;
        }
    }

    /// All that has been written there is on the disk before the folder gets its name.
    void SyncAll(const fs::path& folder)
    {
        // One syncfs covers the whole file system of the folder, instead of a sync for each file.
        const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
        const bool isSynced = handle >= 0 && syncfs(handle) == 0;
        if (handle >= 0)
            close(handle);
        if (!isSynced)
            throw IOError("The pack can't be kept");
    }

}

std::vector<PackInfo> PackInfo::ReadList(std::string_view text)
{
    std::vector<PackInfo> packs;
    const auto list = ContentParser::Parse(text);
    for (const auto& item : list.Get("packs").AsList()) {
        const auto& pack = packs.emplace_back(
            item.Get("name").AsText(), ReadSize(item.Get("size"), LargestPack), item.Get("digest").AsText());
        // One wrong entry refuses the whole list, even when another pack is wanted.
        if (!IsPlainName(pack.Name) || !IsDigest(pack.Digest))
            Refuse("its name or digest is wrong");
    }
    return packs;
}

bool PackStore::Has(const PackInfo& pack) const
{
    // The digest is written after all the other files, so a match stands for a complete unpacking,
    // though not for files that are still unchanged.
    return ReadSmallFile(_folder / pack.Name / DigestName) == pack.Digest;
}

void PackStore::Install(const PackInfo& pack, const fs::path& zip, const std::stop_token& stop) const
{
    const auto place = _folder / pack.Name;
    // Within the same folder as the final place, so that the rename doesn't cross file systems.
    const auto unfinished = _folder / (UnfinishedMark + pack.Name);
    std::error_code error;
    // What an earlier attempt left would make WriteFile fail.
    fs::remove_all(unfinished, error);
    // The quick test comes first. For a missing file the size is the largest number there is,
    // which fits no pack, and no digest is computed.
    if (fs::file_size(zip, error) != pack.Size || ComputeSha256OfFile(zip) != pack.Digest)
        Refuse(zip.string() + " is another file");
    try {
        Unpack(ZipArchive::Open(zip), unfinished, stop);
        WriteFile(unfinished / DigestName, pack.Digest);
        SyncAll(unfinished);
        // An older one changes places with it in one step, where the file system can do that.
        if (renameat2(AT_FDCWD, unfinished.c_str(), AT_FDCWD, place.c_str(), RENAME_EXCHANGE) != 0) {
            // The exchange needs both folders, so a first install comes here too; then there is
            // nothing to remove and the rename does it all.
            fs::remove_all(place);
            fs::rename(unfinished, place);
        }
    } catch (const fs::filesystem_error& problem) {
        fs::remove_all(unfinished, error);
        // Turned into an IOError, so that callers which catch Error get it as well.
        throw IOError(problem.what());
    } catch (...) {
        fs::remove_all(unfinished, error);
        throw;
    }
    // After an exchange the older pack stands here under the unfinished name; after a plain rename
    // there is nothing.
    fs::remove_all(unfinished, error);
}

std::vector<std::string> PackStore::InstallAll(const fs::path& from) const
{
    std::vector<std::string> problems;
    const auto list = ReadSmallFile(from / ListName);
    if (list.empty())
        return problems;
    try {
        for (const auto& pack : PackInfo::ReadList(list)) {
            // A pack that fails is noted and the next one is tried; only an error in the list
            // itself ends the loop.
            try {
                if (!Has(pack))
                    Install(pack, from / (pack.Name + ".zip"));
            } catch (const Error& error) {
                problems.push_back(pack.Name + ": " + error.what());
            }
        }
    } catch (const Error& error) {
        problems.push_back((from / ListName).string() + ": " + error.what());
    }
    return problems;
}

std::vector<fs::path> PackStore::FindPacks() const
{
    std::vector<fs::path> packs;
    std::error_code error;
    // The status of the entry itself is asked, so a link to a folder is no pack. A folder that
    // can't be opened gives an empty list.
    for (const auto& entry : fs::directory_iterator(_folder, error))
        if (fs::is_directory(entry.symlink_status()) && !IsUnfinished(entry.path()))
            packs.push_back(entry.path());
    // The iterator's order is unspecified; sorting makes it the same each time.
    std::ranges::sort(packs);
    return packs;
}

std::vector<std::string> PackStore::RemoveDamaged() const
{
    std::error_code ignored;
    for (const auto& entry : fs::directory_iterator(_folder, ignored))
        if (IsUnfinished(entry.path()))
            fs::remove_all(entry.path(), ignored);
    std::vector<std::string> damaged;
    for (const auto& pack : FindPacks()) {
        if (IsWhole(pack))
            continue;
        fs::remove_all(pack, ignored);
        damaged.push_back(pack.filename());
    }
    return damaged;
}

/// Until the last step it stays in the other store, which has it at the next start.
void PackStore::Take(const fs::path& pack) const
{
    std::error_code error;
    // A rename can't replace a folder that holds files, so the store's own one goes first.
    fs::remove_all(_folder / pack.filename(), error);
    fs::rename(pack, _folder / pack.filename(), error);
}

}
