#pragma once

#include "engine/content/PackAddress.h"
#include "engine/content/PackProblem.h"
#include "engine/content/PackStore.h"

#include <atomic>
#include <memory>
#include <stop_token>
#include <string>
#include <thread>

namespace Morvane::Engine {

/// Brings one pack from an address into the store, beside the game. When it ends early, what has come stays for the
/// next one, which goes on from there.
class PackDownload final {
public:
    /// Waits, beside the game, until a previous one for the same pack has ended.
    PackDownload(
        PackAddress address, std::string pack, PackStore store, std::unique_ptr<PackDownload> previous = nullptr);

    void Stop() { _thread.request_stop(); }
    bool IsFinished() const { return _isFinished; }
    /// When finished: why the pack is not there. Empty when it is.
    const std::string& GetError() const { return _error; }
    PackProblem GetProblem() const { return _problem; }

    /// In bytes; 0 until it is known.
    uint64_t GetSize() const { return _size; }
    uint64_t GetPresentSize() const { return _presentSize; }

private:
    void Run(const std::stop_token& stop);
    void Fetch(const PackInfo& pack, const Transfer& transfer, const std::stop_token& stop);
    /// Also those of other versions.
    void RemoveParts() const;

    const PackAddress _address;
    const std::string _pack;
    const PackStore _store;
    std::unique_ptr<PackDownload> _previous;
    std::atomic<uint64_t> _size = 0;
    std::atomic<uint64_t> _presentSize = 0;
    std::string _error;
    PackProblem _problem = PackProblem::None;
    std::atomic<bool> _isFinished = false;
    std::jthread _thread; ///< last, since it uses all the others
};

}
