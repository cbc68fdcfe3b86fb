/*
 * Replaces files so that a crash leaves either the old content or the new. Write puts each changed
 * content into an unfinished file beside its target and syncs it, keeps the old content under a
 * second name, and then renames. One file needs a single rename; several are first named in an
 * announced list, and ReplaceAnnounced renames what the list names, again after a crash if need
 * be. RemoveLeftovers, Write and Delete therefore finish such a list before they do anything else.
 */
#include "engine/platform/FileFolder.h"

#include "engine/Error.h"
#include "engine/platform/FileSystem.h"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <set>
#include <sstream>
#include <unistd.h>
#include <utility>
#include <vector>

namespace Morvane::Engine {

namespace fs = std::filesystem;

/// Marks a file that is still being written.
static constexpr std::string_view UnfinishedMark = ".new-";
/// Names the new contents that are complete and belong together, until each has taken its place.
static constexpr std::string_view AnnouncedName = "announced";

[[noreturn]] static void ThrowFileError(std::string_view doing, const std::string& path)
{
    throw IOError(std::string(doing) + " " + path + ": " + std::strerror(errno));
}

static std::string GetPreviousPath(const std::string& path) { return path + ".old"; }

FileFolder::FileFolder(fs::path root)
    : _root(std::move(root))
{
}

void FileFolder::RemoveLeftovers(std::string_view path) const
{
    // Has to come first: the loop below would remove unfinished files that the list still names,
    // and their renames would then count as done.
    ReplaceAnnounced();
    for (const fs::path target : { GetDevicePath(path), GetDevicePath(AnnouncedName) }) {
        const std::string start = target.filename().string() + std::string(UnfinishedMark);
        std::error_code error;
        for (fs::directory_iterator files(target.parent_path(), error), end; files != end && !error;
             files.increment(error))
            if (files->path().filename().string().starts_with(start))
                FileSystem::GetCurrent().Remove(files->path());
    }
}

std::string FileFolder::GetDevicePath(std::string_view path) const
{
    fs::path target = _root / GetFullPath(path);
    constexpr int MostLinks = 40;
    std::error_code error;
    // Links are followed by hand so that a rename replaces the file and not the link. An absolute
    // link target takes the place of the whole path, and the limit ends a circle of links.
    for (int i = 0; i < MostLinks && fs::is_symlink(target, error); ++i)
        target = target.parent_path() / fs::read_symlink(target, error);
    return target;
}

bool FileFolder::Exists(std::string_view path) const
{
    std::error_code error;
    return fs::is_regular_file(GetDevicePath(path), error);
}

std::string FileFolder::Read(std::string_view path) const
{
    const std::string fullPath = GetDevicePath(path);
    if (!Exists(path))
        throw FileNotFoundError("Could not find file '" + fullPath + "'.");
    return ReadFile(fullPath);
}

std::optional<std::string> FileFolder::ReadPrevious(std::string_view path) const
{
    const std::string previous = GetPreviousPath(GetDevicePath(path));
    std::error_code error;
    return fs::is_regular_file(previous, error) ? std::optional(ReadFile(previous)) : std::nullopt;
}

std::string FileFolder::ReadFile(const std::string& fullPath)
{
    // None of the game's files comes near that; a broken one must not take all memory.
    constexpr uintmax_t LargestSize = 64 << 20;
    const uintmax_t size = fs::file_size(fullPath);
    if (size > LargestSize)
        throw InvalidDataError("The file " + fullPath + " is too large.");
    std::ifstream file(fullPath, std::ios::binary);
    std::string content(size, '\0');
    // Fails when the file has become shorter since its size was taken; an empty file passes, as
    // zero bytes can be read.
    if (!file.read(content.data(), std::streamsize(content.size())))
        ThrowFileError("Cannot read", fullPath);
    return content;
}

/// Gives false with the reason in errno.
static bool WriteAndClose(int file, std::string_view content)
{
    // The content must be on the disk before the rename, or a crash could leave the new name with
    // missing content.
    const bool isGood = FileSystem::GetCurrent().WriteAll(file, content) && FileSystem::GetCurrent().Sync(file) == 0;
    // Closing may change errno, and the first failure is the one to report.
    const int reason = errno;
    const bool isClosed = FileSystem::GetCurrent().Close(file) == 0;
    if (!isGood)
        errno = reason;
    return isGood && isClosed;
}

/// A second name for the content is enough, since files are only ever replaced.
static void Copy(const std::string& from, const std::string& to)
{
    // A link can't be made under a name that exists.
    FileSystem::GetCurrent().Remove(to);
    if (FileSystem::GetCurrent().Link(from, to) == 0)
        return;
    std::error_code error;
    if (!fs::copy_file(from, to, fs::copy_options::overwrite_existing, error))
        throw IOError("Cannot copy " + from + ": " + error.message());
}

/// Makes sure that the new names are on the disk too.
static void SyncFolder(const std::string& folder)
{
    const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const bool isSynced = handle >= 0 && FileSystem::GetCurrent().Sync(handle) == 0;
    const int reason = errno;
    if (handle >= 0)
        close(handle);
    errno = reason;
    if (!isSynced)
        ThrowFileError("Cannot sync", folder);
}

/// New content beside the file whose place it will take; gone with this object when that has not happened.
class FileFolder::Replacement {
public:
    Replacement(std::string path, std::string_view content)
        : _path(std::move(path))
        , _unfinished(_path + std::string(UnfinishedMark) + "XXXXXX")
    {
        // Fills in the last six letters of _unfinished itself, which holds the real name from here
        // on.
        const int file = FileSystem::GetCurrent().CreateFile(_unfinished);
        _isWaiting = file >= 0;
        if (!_isWaiting || !WriteAndClose(file, content)) {
            const int reason = errno;
            // The destructor doesn't run for an object whose constructor throws.
            Discard();
            errno = reason;
            ThrowFileError("Cannot write", _path);
        }
    }
    // Only one of the two may own the file, or the old object could remove it when the vector
    // grows.
    Replacement(Replacement&& other) noexcept
        : _path(std::move(other._path))
        , _unfinished(std::move(other._unfinished))
        , _isWaiting(std::exchange(other._isWaiting, false))
    {
    }
    ~Replacement() { Discard(); }

    void KeepPrevious() const
    {
        if (fs::exists(_path))
            Copy(_path, GetPreviousPath(_path));
    }
    void TakePlace()
    {
        if (FileSystem::GetCurrent().Rename(_unfinished, _path) != 0)
            ThrowFileError("Cannot replace", _path);
        _isWaiting = false;
    }
    std::string GetFolder() const { return fs::path(_path).parent_path(); }
    /// It takes its place later, and nothing removes it before.
    void Leave() { _isWaiting = false; }
    const std::string& GetUnfinished() const { return _unfinished; }

private:
    void Discard()
    {
        if (std::exchange(_isWaiting, false))
            FileSystem::GetCurrent().Remove(_unfinished);
    }

    std::string _path;
    std::string _unfinished;
    bool _isWaiting = false;
};

void FileFolder::Write(std::string_view path, std::string_view content)
{
    Write({ { std::string(path), std::string(content) } });
}

void FileFolder::Write(const Contents& files)
{
    // A new list would take the place of the old one, and the files named there would stay
    // unfinished.
    ReplaceAnnounced(); // where that has failed before
    std::vector<Replacement> replacements;
    for (const auto& [path, content] : files) {
        const std::string target = GetDevicePath(path);
        // The size is compared first to save reading. Skipping equal content also keeps the
        // previous one from becoming a copy of the current.
        if (Exists(path) && fs::file_size(target) == content.size() && Read(path) == content)
            continue;
        std::error_code error;
        fs::create_directories(fs::path(target).parent_path(), error);
        replacements.emplace_back(target, content);
    }
    // All new contents are on the disk by now; an exception up to here removes them and leaves the
    // targets alone.
    for (const Replacement& each : replacements)
        each.KeepPrevious();
    if (replacements.size() == 1) {
        replacements.front().TakePlace();
        SyncFolder(replacements.front().GetFolder());
    } else if (!replacements.empty()) {
        Announce(replacements);
        ReplaceAnnounced();
    }
}

void FileFolder::Announce(std::vector<Replacement>& replacements) const
{
    // The empty part adds a slash: with "/data/game/", the name "/data/game/a/save.new-a1B2c3"
    // becomes "a/save.new-a1B2c3", while one in "/data/game2" stays whole.
    const std::string root = _root / "";
    std::string names;
    for (const Replacement& each : replacements) {
        const std::string& name = each.GetUnfinished();
        names += (name.starts_with(root) ? name.substr(root.size()) : name) + "\n"; // where no link leads elsewhere
    }
    // This rename decides: before it no target has changed, after it the list can be carried out
    // at any later start.
    Replacement(_root / AnnouncedName, names).TakePlace();
    // The list needs these files now, so no destructor may remove them.
    for (Replacement& each : replacements)
        each.Leave();
    // The list must be on the disk before the first target changes, or a crash could leave half of
    // the set without it.
    SyncFolder(_root);
}

void FileFolder::ReplaceAnnounced() const
{
    const std::string announced = _root / AnnouncedName;
    std::error_code error;
    if (!fs::exists(announced, error))
        return;
    std::istringstream names(ReadFile(announced));
    std::set<std::string> folders;
    for (std::string name; std::getline(names, name);) {
        const std::string unfinished = _root / name;
        // "a/save.new-a1B2c3" gives "a/save"; the last mark counts, as the path may hold another.
        const std::string path = unfinished.substr(0, unfinished.rfind(UnfinishedMark));
        // A missing unfinished file was already renamed by a run that ended early, so the list can
        // be gone through again.
        if (FileSystem::GetCurrent().Rename(unfinished, path) != 0 && errno != ENOENT)
            ThrowFileError("Cannot replace", path);
        folders.insert(fs::path(path).parent_path());
    }
    // The new names must be on the disk before the list goes.
    for (const std::string& folder : folders)
        SyncFolder(folder);
    if (FileSystem::GetCurrent().Remove(announced) != 0)
        ThrowFileError("Cannot delete", announced);
}

void FileFolder::Delete(std::string_view path)
{
    // An announced content would otherwise bring the file back later.
    ReplaceAnnounced();
    const std::string fullPath = GetDevicePath(path);
    // The previous content goes first, so that an interruption between the two leaves the file
    // itself whole.
    for (const std::string& each : { GetPreviousPath(fullPath), fullPath })
        if (FileSystem::GetCurrent().Remove(each) != 0 && errno != ENOENT)
            ThrowFileError("Cannot delete", each);
}

bool FileFolder::RestorePrevious(std::string_view path)
{
    const std::string fullPath = GetDevicePath(path);
    const std::string previous = GetPreviousPath(fullPath);
    // A rename between two links to one file succeeds and does nothing. The removal at the end
    // tells the cases apart: it fails when the previous name has really moved, which gives true,
    // and succeeds when both names had the same content, which gives false.
    if (FileSystem::GetCurrent().Rename(previous, fullPath) != 0) {
        if (errno != ENOENT)
            ThrowFileError("Cannot restore", fullPath);
        return false;
    }
    // Two names of one file stay both: the game was ended just before the file was replaced.
    return FileSystem::GetCurrent().Remove(previous) != 0;
}

std::string FileFolder::KeepCopy(std::string_view path, std::string_view reason)
{
    constexpr int MostCopies = 100;
    const std::string start = std::string(path) + "." + std::string(reason) + "-";
    int number = 1;
    // With copies 1 and 2 there, the new one gets 3. The number stops at 100 without a look, so
    // further copies replace that one.
    while (number < MostCopies && Exists(start + std::to_string(number)))
        ++number;
    const std::string copy = start + std::to_string(number);
    Copy(GetDevicePath(path), GetDevicePath(copy));
    return copy;
}

}
