#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// A place that holds files under relative paths: a folder of the device, the game's content, an archive.
class BaseFileFolder {
public:
    virtual ~BaseFileFolder() = default;

    virtual bool Exists(std::string_view path) const = 0;
    /// Throws a FileNotFoundError, or an IOError.
    virtual std::string Read(std::string_view path) const = 0;
    /// Replaces the whole file.
    virtual void Write(std::string_view path, std::string_view content) = 0;
    virtual void Delete(std::string_view path) = 0;

    /// Until it is popped, paths are seen from there, and not from where they were seen before.
    void PushPath(std::string path) { _paths.push_back(std::move(path)); }
    void PopPath() { _paths.pop_back(); }

protected:
    /// Seen from the top of the folder. Throws an ArgumentError for paths that lead out of it.
    std::string GetFullPath(std::string_view path) const;

private:
    std::vector<std::string> _paths;
};

}
