#pragma once

#include <filesystem>

namespace Morvane::Engine {

/// Lets only one program at a time use a folder. The claim ends with its process, also when that is killed.
/// Whoever comes second asks the owner to come forward, or waits for one that is just ending.
class FolderClaim final {
public:
    explicit FolderClaim(const std::filesystem::path& folder);
    ~FolderClaim();
    FolderClaim(const FolderClaim&) = delete;

    /// Somebody else has the folder.
    bool IsTaken() const { return _isTaken; }
    /// He has been asked to come forward, and has answered.
    bool HasCalled() const { return _hasCalled; }

    /// Whether another start of the same user has called since the last question.
    bool WasCalled() const;
    /// From now on nobody can call, but only wait for the end of this claim.
    void Leave();

private:
    bool Take();
    bool Call() const;

    int _folder = -1;
    int _socket = -1;
    bool _isTaken = false;
    bool _hasCalled = false;
};

}
