#pragma once

#include "engine/Error.h"

#include <atomic>
#include <chrono>
#include <cstdint>
#include <filesystem>
#include <stop_token>
#include <string>

namespace Morvane::Engine {

class ConnectionError : public IOError {
    using IOError::IOError;
};

/// Fetches files, and waits for them: for threads that have nothing else to do. It ends at once when it is told to
/// stop. It throws a ConnectionError, an InvalidDataError for what is longer than it should be, and an IOError for what
/// can't be kept.
class Transfer final {
public:
    enum class From { SafeServer, AnyServer, Device };

    Transfer(From from, std::stop_token stop)
        : _from(from)
        , _stop(std::move(stop))
    {
    }

    /// Not more than so many bytes.
    std::string ReadText(const std::string& url, size_t largest) const;
    /// Adds what the file lacks of that size; from a server that can't go on in the middle, it comes anew. The file is
    /// emptied when the disk is full.
    void ReadFile(
        const std::string& url, const std::filesystem::path& file, uint64_t size, std::atomic<uint64_t>& present) const;

    /// Who sends nothing for so long has gone away.
    static inline std::chrono::milliseconds LongestSilence { 20'000 };

private:
    class Request;

    From _from;
    std::stop_token _stop;
};

}
