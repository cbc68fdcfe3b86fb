#include "engine/platform/FolderClaim.h"

#include <cerrno>
#include <chrono>
#include <cstddef>
#include <fcntl.h>
#include <fmt/format.h>
#include <poll.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <thread>
#include <unistd.h>
#include <utility>

namespace Morvane::Engine {

using SteadyClock = std::chrono::steady_clock;

/// A window that nobody sees looks up only now and then, and slow computers take their time to start.
static constexpr std::chrono::milliseconds LongestSilence { 5000 };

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
    const auto end = SteadyClock::now() + LongestSilence;
    while (!Take() && !_hasCalled && SteadyClock::now() < end) {
        _hasCalled = Call();
        if (!_hasCalled) // he may be starting or ending at this moment
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
}

/// A program that hangs still takes calls, but never answers.
bool FolderClaim::Call() const
{
    const int caller = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
    pollfd answer { caller, POLLIN, 0 };
    char sign = 0;
    const bool isAnswered = UseName(_folder, caller, connect) && poll(&answer, 1, int(LongestSilence.count())) > 0 &&
        read(caller, &sign, 1) == 1;
    close(caller);
    return isAnswered;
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
    send(caller, "!", 1, MSG_NOSIGNAL);
    close(caller);
    return isKnown;
}

}
