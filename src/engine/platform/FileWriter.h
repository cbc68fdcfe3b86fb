#pragma once

#include "engine/platform/FileFolder.h"

#include <condition_variable>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <thread>

namespace Morvane::Engine {

/// Writes into a folder without holding up the frame. What can't be written waits, and is tried again and again.
class FileWriter final {
public:
    explicit FileWriter(FileFolder& folder);
    /// What still waits is lost; see `Finish`.
    ~FileWriter() = default;

    /// Files given together get on the disk together, with those that wait already.
    void Write(FileFolder::Contents files);
    /// Returns when nothing waits any more. Throws the IOError that keeps it from that.
    void Finish();

    /// What will soon be in that file; none when it is as it is on the disk.
    std::optional<std::string> FindWaiting(std::string_view path) const;
    /// Why the last try has failed; empty when all is well.
    std::string GetFailure() const;

private:
    void Run(const std::stop_token& stop);
    /// Lets go of the lock meanwhile.
    void WriteWaiting(std::unique_lock<std::mutex>& lock);

    FileFolder& _folder;
    mutable std::mutex _mutex; ///< for what follows
    std::condition_variable_any _changed;
    FileFolder::Contents _waiting;
    bool _isWriting = false;
    std::string _failure;

    std::jthread _thread;
};

}
