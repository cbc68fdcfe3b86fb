#include "engine/platform/WebServer.h"

#include <algorithm>
#include <stdexcept>

#include <arpa/inet.h>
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
    request.resize(size_t(std::max<ssize_t>(0, recv(connection, request.data(), request.size(), 0))));
    const size_t nameStart = request.find('/') + 1;
    const auto file = Files.find(request.substr(nameStart, request.find(' ', nameStart) - nameStart));
    std::string answer;
    size_t start = 0;
    if (file != Files.end() && file->first == Moved) {
        answer = "HTTP/1.1 302 Found\r\nLocation: /elsewhere\r\nContent-Length: 9\r\n\r\nElsewhere";
    } else if (file == Files.end()) {
        answer = "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n";
    } else {
        const size_t size = file->second.size();
        const size_t range = request.find("Range: bytes=");
        if (KnowsRanges && range != request.npos)
            start = std::min(size, size_t(std::stoull(request.substr(range + 13))));
        answer = start > 0 ? "HTTP/1.1 206 Partial Content\r\nContent-Range: bytes " + std::to_string(start) + "-" +
                std::to_string(size - 1) + "/" + std::to_string(size) + "\r\n"
                           : "HTTP/1.1 200 OK\r\n";
        answer += "Content-Length: " + std::to_string(size - start) + "\r\nConnection: close\r\n\r\n";
        LastStart = start;
    }
    send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
    if (file == Files.end() || file->first == Moved)
        return;
    const size_t end = std::min(file->second.size(), start + std::min(Longest.load(), file->second.size() - start));
    while (start < end && !_isEnding) {
        const auto sent = send(connection, &file->second[start], std::min<size_t>(end - start, 16384), MSG_NOSIGNAL);
        if (sent <= 0)
            return;
        start += size_t(sent);
        std::this_thread::sleep_for(std::chrono::milliseconds(MillisecondsForEachBlock));
    }
    char rest = 0;
    while (start < file->second.size() && !HangsUp && !_isEnding && recv(connection, &rest, 1, MSG_DONTWAIT) != 0)
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
}

}
