/*
 * Finds, copies, deletes, reads and writes files. What works on patterns starts with GetEntries,
 * which lists the matching paths below a folder: copying narrows that list to regular files and
 * hands each to CopyFile, deleting goes through it from the end. Run turns a filesystem_error
 * thrown inside it into an IOError, while the stream functions test their stream and throw their
 * own. Nothing is remembered between calls.
 */
#include "core/util/FileUtils.h"

#include "engine/Error.h"
#include "engine/Guid.h"
#include "engine/content/TextDecoding.h"
#include "engine/platform/Regex.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <ranges>

#include <fcntl.h>
#include <unistd.h>

namespace Morvane::Core::FileUtils {

namespace fs = std::filesystem;

namespace {

    bool MatchesAny(const std::vector<Engine::Regex>& patterns, const std::string& path)
    {
        return std::ranges::any_of(patterns, [&](const auto& pattern) { return pattern.IsMatch(path); });
    }

    /// What goes wrong in the file system becomes one of the game's errors.
    template <class Action>
    void Run(const Action& action)
    {
        try {
            action();
        } catch (const fs::filesystem_error& error) {
            throw Engine::IOError(error.what());
        }
    }

    // Callers run this before they delete anything. "/x/.." becomes "/x/../" and then "/", which
    // has no relative part and is refused.
    void RefuseUnsafe(const Path& folder)
    {
        // Without a slash at its end, behind which a link would not show.
        const Path whole = fs::absolute(folder / "").lexically_normal().parent_path();
        if (fs::is_symlink(whole) || !whole.has_relative_path())
            throw Engine::ArgumentError("This folder must not be emptied: " + folder.string(), "folder");
    }

}

std::vector<Path> GetEntries(const Path& folder, const Patterns& includes, const Patterns& excludes)
{
    const std::vector<Engine::Regex> wanted(includes.begin(), includes.end());
    const std::vector<Engine::Regex> unwanted(excludes.begin(), excludes.end());
    std::vector<Path> found;
    Run([&] {
        for (const auto& entry : fs::recursive_directory_iterator(folder)) {
            const std::string path = entry.path().lexically_relative(folder).generic_string();
            // Folder "data" and entry "data/maps/a.txt" give "maps/a.txt" to match. An exclude
            // beats an include, and without includes nothing is found. The content of an excluded
            // folder is still tested on its own.
            if (MatchesAny(wanted, path) && !MatchesAny(unwanted, path))
                found.push_back(entry.path());
        }
    });
    return found;
}

std::vector<Path> GetFiles(const Path& folder, const Patterns& includes, const Patterns& excludes)
{
    auto found = GetEntries(folder, includes, excludes);
    // symlink_status looks at the link itself, so a link to a file is dropped along with the
    // folders.
    std::erase_if(found, [](const Path& path) { return !fs::is_regular_file(fs::symlink_status(path)); });
    return found;
}

void CopyFiles(const Path& from, const Path& to, const Patterns& includes, const Patterns& excludes)
{
    for (const auto& file : GetFiles(from, includes, excludes))
        CopyFile(file, to / file.lexically_relative(from));
}

void CopyFile(const Path& from, const Path& to, Existing existing)
{
    CreateContainingDirectory(to);
    const auto how = existing == Existing::Replaced ? fs::copy_options::overwrite_existing : fs::copy_options::none;
    Run([&] { fs::copy_file(from, to, how); });
}

void CreateContainingDirectory(const Path& file)
{
    if (file.has_parent_path())
        Run([&] { fs::create_directories(file.parent_path()); });
}

std::string ReadText(const Path& path)
{
    std::ifstream file(path, std::ios::binary);
    std::string text { std::istreambuf_iterator<char>(file), {} };
    // Reading through buffer iterators sets no state at the end of the file. An empty file
    // therefore passes, and one that could not be opened fails.
    if (!file)
        throw Engine::IOError("Cannot read " + path.string());
    return Engine::DecodeText(text);
}

void WriteText(const Path& path, std::string_view text)
{
    // Flushing brings a failed write, such as on a full disk, to light here; the destructor would
    // keep it quiet.
    if (!(std::ofstream(path, std::ios::binary) << text).flush())
        throw Engine::IOError("Cannot write " + path.string());
}

std::vector<Path> GetParentDirectories(Path path)
{
    std::vector<Path> parents;
    // The second test ends the walk at "/", which is its own parent: "/a/b" gives "/a" and "/".
    while (!path.empty() && path.has_relative_path())
        parents.push_back(path = path.parent_path());
    return parents;
}

std::string GetRelativePath(const std::string& path, const std::string& folder)
{
    return folder.empty() ? path : Path(path).lexically_relative(folder).string();
}

std::string ToSlashPath(const Path& path) { return path.generic_string(); }

void DeleteFiles(const Path& folder, const Patterns& includes, const Patterns& excludes)
{
    Run([&] { RefuseUnsafe(folder); });
    // Backwards, content comes before its folder, which may thus be empty when its turn comes. A
    // folder that still holds something stays.
    for (const auto& path : GetEntries(folder, includes, excludes) | std::views::reverse)
        Run([&] {
            if (!fs::is_directory(fs::symlink_status(path)) || fs::is_empty(path))
                fs::remove(path);
        });
}

void RecreateDirectory(const Path& folder)
{
    Run([&] {
        RefuseUnsafe(folder);
        fs::create_directories(folder);
        for (const auto& entry : fs::directory_iterator(folder))
            fs::remove_all(entry.path());
    });
}

Path CreateTempFile(std::string_view extension)
{
    for (int attempt = 0; attempt < 10; ++attempt) {
        const Path path = fs::temp_directory_path() / (Engine::MakeGuid() + std::string(extension));
        // O_EXCL refuses a name that is taken, so testing and creating are one step. Only the
        // owner may read and write the file.
        const int file = open(path.c_str(), O_CREAT | O_EXCL | O_WRONLY | O_CLOEXEC, S_IRUSR | S_IWUSR);
        if (file >= 0) {
            close(file);
            return path;
        }
    }
    throw Engine::IOError("No unique temporary file name is available.");
}

}
