#pragma once

#include "engine/OrderedMap.h"
#include "engine/platform/BaseFileFolder.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct zip;

namespace Morvane::Engine {

/// Files packed into one, under names that tell upper case from lower case. What an archive holds is unpacked when it
/// is read.
class ZipArchive final : public BaseFileFolder {
public:
    ZipArchive() = default;
    /// Throws an InvalidDataError for bytes that are no whole archive.
    explicit ZipArchive(std::string bytes);
    /// The file must stay as it is meanwhile. Throws an InvalidDataError too when there is none.
    static ZipArchive Open(const std::filesystem::path& file);

    std::vector<std::string> GetNames() const;
    /// Unpacked, as the archive says it.
    uint64_t GetSize(std::string_view path) const;

    bool Exists(std::string_view path) const override { return _files.Contains(GetFullPath(path)); }
    /// Throws an InvalidDataError for a file that is damaged or larger than 64 MB.
    std::string Read(std::string_view path) const override;
    void Write(std::string_view path, std::string_view content) override;
    /// Throws a FileNotFoundError.
    void Delete(std::string_view path) override;

    /// The same files always give the same bytes.
    std::string Pack() const;

private:
    struct File {
        std::string Content;
        std::optional<uint64_t> Place; ///< in the opened archive, in place of the content
    };

    void ReadNames();
    const File& Find(std::string_view path) const;
    std::string Read(const File& file) const;

    std::shared_ptr<zip> _opened;
    OrderedMap<std::string, File> _files;
};

}
