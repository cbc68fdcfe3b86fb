#include "engine/platform/FolderClaim.h"

#include <cerrno>
#include <chrono>
#include <cstddef>
#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <thread>
#include <unistd.h>
#include <utility>

namespace Morvane::Engine {

/// `call` is `bind` or `connect`. The name is no file, and goes with its owner.
template <class Call>
static bool UseName(int folder, int socket, const Call& call)
{
    struct stat facts {};
    if (fstat(folder, &facts) != 0)
        return false;
    sockaddr_un address {};
    address.sun_family = AF_UNIX;
    const auto end = fmt::format_to_n(
        address.sun_path + 1, sizeof(address.sun_path) - 1, "morvane-{:x}-{:x}", facts.st_dev, facts.st_ino);
    const auto size = socklen_t(offsetof(sockaddr_un, sun_path) + 1 + end.size);
    return call(socket, reinterpret_cast<const sockaddr*>(&address), size) == 0;
}

FolderClaim::FolderClaim(const std::filesystem::path& folder)
    : _folder(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC))
    , _socket(socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0))
{
    constexpr int MostTries = 100;
    for (int i = 0; !Take() && !_hasCalled && i < MostTries; ++i) {
        _hasCalled = UseName(_folder, _socket, connect);
        if (!_hasCalled) // he may be starting or ending at this moment
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
}

bool FolderClaim::Take()
{
    _isTaken = _folder >= 0 && flock(_folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    if (!_isTaken && UseName(_folder, _socket, bind))
        listen(_socket, SOMAXCONN);
    return !_isTaken;
}

FolderClaim::~FolderClaim()
{
    Leave();
    if (_folder >= 0)
        close(_folder);
}

void FolderClaim::Leave()
{
    if (_socket >= 0)
        close(std::exchange(_socket, -1));
}

bool FolderClaim::WasCalled() const
{
    const int caller = accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC);
    if (caller < 0)
        return false;
    ucred who {};
    socklen_t size = sizeof(who);
    const bool isKnown = getsockopt(caller, SOL_SOCKET, SO_PEERCRED, &who, &size) == 0 && who.uid == getuid();
    close(caller);
    return isKnown;
}

}
