/*
 * Maps a file into memory for reading and keeps the mapping until the object goes; the descriptor
 * is closed at once, as the mapping doesn't need it.
 */
#include "engine/platform/MappedFile.h"

#include "engine/Error.h"

#include <cerrno>
#include <cstring>

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Morvane::Engine {

MappedFile::MappedFile(const std::filesystem::path& path)
{
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat facts {};
    void* start = MAP_FAILED;
    // An empty file ends in the IOError, as a mapping needs at least one byte.
    if (file >= 0 && fstat(file, &facts) == 0)
        start = mmap(nullptr, size_t(facts.st_size), PROT_READ, MAP_PRIVATE, file, 0);
    // Closing may change errno.
    const int reason = errno;
    if (file >= 0)
        close(file);
    if (start == MAP_FAILED)
        throw IOError(path.string() + ": " + std::strerror(reason));
    madvise(start, size_t(facts.st_size), MADV_WILLNEED);
    _bytes = { static_cast<const std::byte*>(start), size_t(facts.st_size) };
}

MappedFile::~MappedFile() { munmap(const_cast<std::byte*>(_bytes.data()), _bytes.size()); }

}
