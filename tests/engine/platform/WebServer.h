#pragma once

#include <atomic>
#include <chrono>
#include <cstdint>
#include <limits>
#include <map>
#include <string>
#include <thread>

namespace Morvane {

/// A web server on this machine, for this machine only, which can be as bad as real ones.
class WebServer final {
public:
    WebServer();
    WebServer(const WebServer&) = delete;
    ~WebServer();

    /// Serves beside the test, or on and on in the calling process.
    void Start() { _thread = std::thread(&WebServer::Run, this); }
    void Run();

    std::string GetAddress() const { return "http://127.0.0.1:" + std::to_string(_port); }

    std::map<std::string, std::string> Files; ///< by name; not to be changed while somebody asks
    std::string Moved; ///< one of them that it has no more, as it says with a page
    std::atomic<bool> KnowsRanges = true;
    /// After so many bytes of a file it says nothing more …
    std::atomic<size_t> Longest = std::numeric_limits<size_t>::max();
    /// … and hangs up, or keeps the line.
    std::atomic<bool> HangsUp = true;
    std::atomic<int> MillisecondsForEachBlock = 0; ///< of 16 KB
    std::atomic<uint64_t> LastStart = 0; ///< where the last file that was asked for had to begin

private:
    void Answer(int connection);

    int _listener;
    int _port = 0;
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};

}
