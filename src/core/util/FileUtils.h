#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

/// Many files at once, chosen by patterns. For the game's own files see Engine::FileFolder.
namespace Morvane::Core::FileUtils {

using Path = std::filesystem::path;
/// Regular expressions for paths below a folder, written with "/"; one that fits anywhere is enough.
using Patterns = std::vector<std::string>;

/// Files and folders at every depth, a folder before its content. Links are not followed.
std::vector<Path> GetEntries(const Path& folder, const Patterns& includes, const Patterns& excludes = {});
std::vector<Path> GetFiles(const Path& folder, const Patterns& includes, const Patterns& excludes = {});

/// An existing target is an IOError.
void CopyFiles(const Path& from, const Path& to, const Patterns& includes, const Patterns& excludes = {});
/// Folders that are empty then go too.
void DeleteFiles(const Path& folder, const Patterns& includes, const Patterns& excludes = {});

/// The folder is there afterwards, and empty. Throws an ArgumentError for a link and for the top of the file system.
void RecreateDirectory(const Path& folder);

enum class Existing { Refused, Replaced };
/// Makes the folders that the target needs. An existing target is an IOError, unless it may be replaced.
void CopyFile(const Path& from, const Path& to, Existing existing = Existing::Refused);
void CreateContainingDirectory(const Path& file);

/// In UTF-8, unless a byte-order mark says otherwise. Throws an IOError.
std::string ReadText(const Path& file);
void WriteText(const Path& file, std::string_view text);

/// The folder of the path, the folder of that, and so on: "a/b.txt" lies in "a", and that in "".
std::vector<Path> GetParentDirectories(Path path);
/// The path without the folder in which it lies; an empty folder changes nothing.
std::string GetRelativePath(const std::string& path, const std::string& folder);
/// With "/" between its parts.
std::string ToSlashPath(const Path& path);

/// A new, empty file of its own in the system's folder for such files.
Path CreateTempFile(std::string_view extension);

}
