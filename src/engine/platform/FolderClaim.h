#pragma once

#include <filesystem>

namespace Morvane::Engine {

/// Lets only one program at a time use a folder. The claim ends with its process, also when that is killed.
class FolderClaim final {
public:
    explicit FolderClaim(const std::filesystem::path& folder);
    ~FolderClaim();
    FolderClaim(const FolderClaim&) = delete;

    /// Somebody else has the folder.
    bool IsTaken() const { return _isTaken; }
    /// Asks him to come forward. Gives false when he can't hear it.
    bool CallOwner() const;
    /// Whether another start of the same user has called since the last question.
    bool WasCalled() const;

private:
    int _folder = -1;
    int _socket = -1;
    bool _isTaken = false;
};

}
