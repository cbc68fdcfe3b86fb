#include "engine/platform/FileFolder.h"

#include "engine/Error.h"
#include "engine/platform/FileSystem.h"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <unistd.h>

namespace Morvane::Engine {

namespace fs = std::filesystem;

/// Marks a file that is still being written.
static constexpr std::string_view UnfinishedMark = ".new-";

[[noreturn]] static void ThrowFileError(std::string_view doing, const std::string& path)
{
    throw IOError(std::string(doing) + " " + path + ": " + std::strerror(errno));
}

static std::string GetPreviousPath(const std::string& path) { return path + ".old"; }

FileFolder::FileFolder(fs::path root)
    : _root(std::move(root))
{
    RemoveLeftovers();
}

/// What a killed game has not finished writing.
void FileFolder::RemoveLeftovers() const
{
    std::error_code error;
    for (fs::recursive_directory_iterator files(_root, error), end; files != end && !error; files.increment(error))
        if (files->path().filename().string().find(UnfinishedMark) != std::string::npos)
            FileSystem::GetCurrent().Remove(files->path());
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
    // None of the game's files comes near that; a broken one must not take all memory.
    constexpr uintmax_t LargestSize = 64 << 20;
    const uintmax_t size = fs::file_size(fullPath);
    if (size > LargestSize)
        throw IOError("The file " + fullPath + " is too large.");
    std::ifstream file(fullPath, std::ios::binary);
    std::string content(size, '\0');
    if (!file.read(content.data(), std::streamsize(content.size())))
        ThrowFileError("Cannot read", fullPath);
    return content;
}

void FileFolder::Write(std::string_view path, std::string_view content)
{
    const std::string target = GetDevicePath(path);
    if (Exists(path) && fs::file_size(target) == content.size() && Read(path) == content)
        return;
    std::error_code error;
    fs::create_directories(fs::path(target).parent_path(), error);
    Replace(target, content, [&] {
        if (fs::exists(target))
            Copy(target, GetPreviousPath(target));
    });
}

void FileFolder::Replace(const std::string& path, std::string_view content, const std::function<void()>& prepare)
{
    std::string unfinished = path + std::string(UnfinishedMark) + "XXXXXX";
    const int file = FileSystem::GetCurrent().CreateFile(unfinished);
    if (file < 0)
        ThrowFileError("Cannot write", path);
    try {
        if (!WriteAndClose(file, content))
            ThrowFileError("Cannot write", path);
        prepare();
        if (FileSystem::GetCurrent().Rename(unfinished, path) != 0)
            ThrowFileError("Cannot replace", path);
    } catch (...) {
        FileSystem::GetCurrent().Remove(unfinished);
        throw;
    }
    SyncFolder(path);
}

bool FileFolder::WriteAndClose(int file, std::string_view content)
{
    bool isGood = true;
    while (isGood && !content.empty()) {
        const ssize_t written = FileSystem::GetCurrent().Write(file, content.data(), content.size());
        isGood = written > 0 || (written < 0 && errno == EINTR);
        content.remove_prefix(size_t(std::max<ssize_t>(written, 0)));
    }
    isGood = isGood && FileSystem::GetCurrent().Sync(file) == 0;
    const int reason = errno;
    const bool isClosed = FileSystem::GetCurrent().Close(file) == 0;
    if (!isGood)
        errno = reason;
    return isGood && isClosed;
}

/// A second name for the content is enough, since files are only ever replaced.
void FileFolder::Copy(const std::string& from, const std::string& to)
{
    FileSystem::GetCurrent().Remove(to);
    if (FileSystem::GetCurrent().Link(from, to) == 0)
        return;
    std::error_code error;
    if (!fs::copy_file(from, to, fs::copy_options::overwrite_existing, error))
        throw IOError("Cannot copy " + from + ": " + error.message());
}

/// Makes sure that the new names are on the disk too.
void FileFolder::SyncFolder(const std::string& path)
{
    const std::string folder = fs::path(path).parent_path();
    const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const bool isSynced = handle >= 0 && FileSystem::GetCurrent().Sync(handle) == 0;
    const int reason = errno;
    if (handle >= 0)
        close(handle);
    errno = reason;
    if (!isSynced)
        ThrowFileError("Cannot sync", folder);
}

void FileFolder::Delete(std::string_view path)
{
    const std::string fullPath = GetDevicePath(path);
    for (const std::string& each : { GetPreviousPath(fullPath), fullPath })
        if (FileSystem::GetCurrent().Remove(each) != 0 && errno != ENOENT)
            ThrowFileError("Cannot delete", each);
}

bool FileFolder::RestorePrevious(std::string_view path)
{
    const std::string fullPath = GetDevicePath(path);
    const std::string previous = GetPreviousPath(fullPath);
    if (FileSystem::GetCurrent().Rename(previous, fullPath) != 0) {
        if (errno != ENOENT)
            ThrowFileError("Cannot restore", fullPath);
        return false;
    }
    // Two names of one file stay both: the game was ended just before the file was replaced.
    return FileSystem::GetCurrent().Remove(previous) != 0;
}

void FileFolder::BackUp(std::string_view path)
{
    Replace(GetPreviousPath(GetDevicePath(path)), Read(path), [] { });
}

std::string FileFolder::KeepCopy(std::string_view path, std::string_view reason)
{
    constexpr int MostCopies = 100;
    const std::string start = std::string(path) + "." + std::string(reason) + "-";
    int number = 1;
    while (number < MostCopies && Exists(start + std::to_string(number)))
        ++number;
    const std::string copy = start + std::to_string(number);
    Copy(GetDevicePath(path), GetDevicePath(copy));
    return copy;
}

}
