/*
 * Collects new file contents under a mutex and writes them in a thread of its own. Write merges
 * into _waiting and wakes Run, which calls WriteWaiting; Finish calls the same method on the
 * caller's thread. _isWriting keeps the two from writing at once while the lock is open.
 */
#include "engine/platform/FileWriter.h"

#include "engine/Error.h"

#include <chrono>
#include <utility>

namespace Morvane::Engine {

FileWriter::FileWriter(FileFolder& folder)
    : _folder(folder)
    , _thread([this](const std::stop_token& stop) { Run(stop); })
{
}

void FileWriter::Write(FileFolder::Contents files)
{
    const std::lock_guard lock(_mutex);
    files.merge(_waiting); // keeps the newer ones
    _waiting = std::move(files);
    _changed.notify_all();
}

void FileWriter::Finish()
{
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [this] { return !_isWriting; });
    if (!_waiting.empty())
        WriteWaiting(lock);
    if (!_failure.empty())
        throw IOError(_failure);
}

void FileWriter::WriteWaiting(std::unique_lock<std::mutex>& lock)
{
    _isWriting = true;
    // A copy, so that FindWaiting still finds the contents during the write and a failed one loses
    // nothing.
    const auto files = _waiting;
    lock.unlock();
    std::string failure;
    try {
        _folder.Write(files);
    } catch (const std::exception& error) {
        failure = error.what();
    }
    lock.lock();
    _isWriting = false;
    _failure = std::move(failure);
    // If "B" came for a path while "A" was written, the contents differ and "B" goes on waiting.
    if (_failure.empty())
        std::erase_if(_waiting, [&](const auto& file) {
            const auto written = files.find(file.first);
            return written != files.end() && written->second == file.second;
        });
    _changed.notify_all();
}

std::optional<std::string> FileWriter::FindWaiting(std::string_view path) const
{
    const std::lock_guard lock(_mutex);
    const auto found = _waiting.find(path);
    return found == _waiting.end() ? std::nullopt : std::optional(found->second);
}

std::string FileWriter::GetFailure() const
{
    const std::lock_guard lock(_mutex);
    return _failure;
}

void FileWriter::Run(const std::stop_token& stop)
{
    constexpr std::chrono::seconds PauseAfterFailure { 2 };
    const auto hasWork = [this] { return !_isWriting && !_waiting.empty(); };
    std::unique_lock lock(_mutex);
    while (_changed.wait(lock, stop, hasWork) && !stop.stop_requested()) {
        // Only the time or a stop ends this pause. The lock is open meanwhile and Finish may have
        // done the work, hence the second question.
        if (!_failure.empty())
            _changed.wait_for(lock, stop, PauseAfterFailure, [] { return false; });
        if (hasWork() && !stop.stop_requested())
            WriteWaiting(lock);
    }
}

}
