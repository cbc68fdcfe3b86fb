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
    _isTaken = _folder >= 0 && flock(_folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    if (!_isTaken && UseName(_folder, _socket, bind))
        listen(_socket, SOMAXCONN);
}

FolderClaim::~FolderClaim()
{
    for (const int handle : { _socket, _folder })
        if (handle >= 0)
            close(handle);
}

bool FolderClaim::CallOwner() const
{
    constexpr int MostCalls = 10; // he may be starting himself at this moment
    for (int i = 0; i < MostCalls; ++i) {
        if (UseName(_folder, _socket, connect))
            return true;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    return false;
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
