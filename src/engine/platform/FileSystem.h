#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <sys/types.h>

namespace Morvane::Engine {

/// The system calls that change files. Each returns what the system does: -1 for a failure, with the reason in errno.
/// Tests put one in its place that lets any of them fail.
class FileSystem {
public:
    virtual ~FileSystem() = default;
    FileSystem(const FileSystem&) = delete;

    /// A new file for its owner only; the last six letters of the path become a name that nobody has.
    virtual int CreateFile(std::string& path);
    virtual ssize_t Write(int file, const char* data, size_t size);
    virtual int Sync(int file);
    virtual int Close(int file);
    virtual int Link(const std::string& existing, const std::string& path);
    /// Takes the place of what is there, in one step.
    virtual int Rename(const std::string& from, const std::string& to);
    virtual int Remove(const std::string& path);

    /// However many calls it takes. Gives false with the reason in errno.
    bool WriteAll(int file, std::string_view content);

    static FileSystem& GetCurrent() { return *_current; }

protected:
    FileSystem() = default;
    static FileSystem* _current;
};

}
