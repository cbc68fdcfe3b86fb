#pragma once

#include "engine/OrderedMap.h"

#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// Files packed into one text of bytes, under names that tell upper case from lower case.
class ZipArchive {
public:
    ZipArchive() = default;
    /// Throws an InvalidDataError for bytes that are no whole archive, or unpack to more than 64 MB.
    explicit ZipArchive(std::string_view bytes);

    std::vector<std::string> GetNames() const;
    bool Exists(std::string_view name) const { return _files.Contains(name); }
    /// Throws a FileNotFoundError.
    const std::string& Read(std::string_view name) const;
    void Write(std::string name, std::string content);
    /// Throws a FileNotFoundError.
    void Delete(std::string_view name);

    std::string Pack() const;

private:
    OrderedMap<std::string, std::string> _files;
};

}
