/*
 * Passes each file change straight to its system call, through virtual methods that a subclass can
 * override one by one; GetCurrent gives the object in _current, which starts as the plain one
 * defined here.
 */
#include "engine/platform/FileSystem.h"

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <fcntl.h>
#include <unistd.h>

namespace Morvane::Engine {

class DeviceFileSystem final : public FileSystem { };

static DeviceFileSystem deviceFileSystem;
FileSystem* FileSystem::_current = &deviceFileSystem;

int FileSystem::CreateFile(std::string& path) { return mkostemp(path.data(), O_CLOEXEC); }
ssize_t FileSystem::Write(int file, const char* data, size_t size) { return write(file, data, size); }
int FileSystem::Sync(int file) { return fsync(file); }
int FileSystem::Close(int file) { return close(file); }
int FileSystem::Link(const std::string& existing, const std::string& path)
{
    return link(existing.c_str(), path.c_str());
}
int FileSystem::Rename(const std::string& from, const std::string& to) { return rename(from.c_str(), to.c_str()); }
int FileSystem::Remove(const std::string& path) { return unlink(path.c_str()); }

bool FileSystem::WriteAll(int file, std::string_view content)
{
    while (!content.empty()) {
        // One call may take only a part: of 10 bytes with 4 written, the last 6 go into the next
        // round. A signal that interrupts the call only means another try.
        const ssize_t written = Write(file, content.data(), content.size());
        if (written > 0)
            content.remove_prefix(size_t(written));
        else if (written == 0 || errno != EINTR)
            return false;
    }
    return true;
}

}
