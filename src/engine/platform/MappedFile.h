#pragma once

#include <cstddef>
#include <filesystem>
#include <span>

namespace Morvane::Engine {

/// The bytes of a file, which come from the disk when they are looked at. It must not be shortened meanwhile.
class MappedFile final {
public:
    /// Throws an IOError.
    explicit MappedFile(const std::filesystem::path& path);
    ~MappedFile();
    MappedFile(const MappedFile&) = delete;

    std::span<const std::byte> GetBytes() const { return _bytes; }

private:
    std::span<const std::byte> _bytes;
};

}
