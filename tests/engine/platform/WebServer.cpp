/*
 * Answers HTTP requests on a loopback port from files held in memory, one connection after
 * another. The constructor already listens, so a client can connect before Run has begun. Run
 * accepts and hands over to Answer, which reads one request and sends the header and then the file
 * in blocks. The switches for bad behaviour are atomics and can be turned while it serves; the map
 * of files has no lock. Both loops watch the flag that the destructor sets before it joins the
 * thread.
 */
#include "engine/platform/WebServer.h"

#include <algorithm>
#include <stdexcept>

#include <arpa/inet.h>
#include <fmt/format.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Morvane {

WebServer::WebServer()
    : _listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0))
{
    sockaddr_in address {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* general = reinterpret_cast<sockaddr*>(&address);
    socklen_t length = sizeof(address);
    // The port was left at 0, so the system picks a free one and getsockname tells which.
    if (bind(_listener, general, length) != 0 || listen(_listener, 8) != 0 ||
        getsockname(_listener, general, &length) != 0)
        throw std::runtime_error("There can be no server on this machine");
    _port = ntohs(address.sin_port);
}

WebServer::~WebServer()
{
    _isEnding = true;
    if (_thread.joinable())
        _thread.join();
    close(_listener);
}

void WebServer::Run()
{
    while (!_isEnding) {
        // The wait ends after 20 ms, so that the loop sees the end of the server even if nobody
        // calls.
        pollfd waiting { _listener, POLLIN, 0 };
        if (poll(&waiting, 1, 20) <= 0)
            continue;
        const int connection = accept(_listener, nullptr, nullptr);
        Answer(connection);
        close(connection);
    }
}

void WebServer::Answer(int connection)
{
    std::string request(4096, '\0');
    // A failed recv gives -1, which becomes an empty request here instead of a huge size.
    request.resize(size_t(std::max<ssize_t>(0, recv(connection, request.data(), request.size(), 0))));
    const auto say = [&](const std::string& text) { send(connection, text.data(), text.size(), MSG_NOSIGNAL); };
    const size_t nameStart = request.find('/') + 1;
    // In "GET /a.txt HTTP/1.1" the name starts at 5 and the next space is at 10, which leaves five
    // characters.
    const auto found = Files.find(request.substr(nameStart, request.find(' ', nameStart) - nameStart));
    if (found == Files.end())
        return say("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n");
    if (found->first == Moved)
        return say("HTTP/1.1 302 Found\r\nLocation: /elsewhere\r\nContent-Length: 9\r\n\r\nElsewhere");

    const std::string file = found->second; // who has heard enough may change the files before this one has been sent
    size_t start = 0;
    // The number begins 13 characters on, behind "Range: bytes=", and stoull stops at the dash. A
    // start behind the end is drawn back to the file's size.
    if (const size_t range = request.find("Range: bytes="); KnowsRanges && range != request.npos)
        start = std::min(file.size(), size_t(std::stoull(request.substr(range + 13))));
    LastStart = start;
    const std::string status = start > 0
        ? fmt::format("206 Partial Content\r\nContent-Range: bytes {}-{}/{}", start, file.size() - 1, file.size())
        : "200 OK";
    say(fmt::format("HTTP/1.1 {}\r\nContent-Length: {}\r\nConnection: close\r\n\r\n", status, file.size() - start));

    // The header has promised all the rest, so a smaller Longest looks like a broken transfer.
    // Taking the minimum with what is left also keeps the sum from overflowing.
    const size_t end = start + std::min(Longest.load(), file.size() - start);
    while (start < end && !_isEnding) {
        const auto sent = send(connection, &file[start], std::min<size_t>(end - start, 16384), MSG_NOSIGNAL);
        if (sent <= 0)
            return;
        start += size_t(sent);
        std::this_thread::sleep_for(std::chrono::milliseconds(MillisecondsForEachBlock));
    }
    char rest = 0;
    // Without blocking, recv gives -1 while the client is merely quiet and 0 once it has closed
    // the connection.
    while (start < file.size() && !HangsUp && !_isEnding && recv(connection, &rest, 1, MSG_DONTWAIT) != 0)
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
}

}
