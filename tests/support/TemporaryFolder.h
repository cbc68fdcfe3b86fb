/*
 * Creates a folder with a unique name under the system's temporary directory and removes it with
 * all its contents on destruction.
 */
#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

namespace Morvane {

/// An empty folder that goes with the test.
class TemporaryFolder {
public:
    TemporaryFolder()
    {
        // mkdtemp replaces the six X in place, so it needs a string it can write to.
        std::string path = (std::filesystem::temp_directory_path() / "morvane-XXXXXX").string();
        Path = mkdtemp(path.data());
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder()
    {
        // With an error code remove_all reports failure without throwing out of the destructor.
        std::error_code error;
        std::filesystem::remove_all(Path, error);
    }

    std::filesystem::path Path;
};

}
