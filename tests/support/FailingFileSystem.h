/*
 * Puts itself in place of the current file system and counts the calls made through it, to make a
 * chosen one fail. Calls that may succeed go on to the base class; the others return -1 with errno
 * set to ENOSPC. The destructor puts the former file system back, so nested instances must end in
 * reverse order.
 */
#pragma once

#include "engine/platform/FileSystem.h"

#include <cerrno>
#include <utility>

namespace Morvane {

/// As long as it lives, lets one call fail as on a full disk, or this one and all after it, as if the process were
/// gone.
class FailingFileSystem final : public Engine::FileSystem {
public:
    enum class Failure { Once, FromThenOn };

    FailingFileSystem(int failingCall, Failure failure)
        : _failingCall(failingCall)
        , _failure(failure)
        , _replaced(std::exchange(_current, this))
    {
    }
    ~FailingFileSystem() override { _current = _replaced; }

    bool HasFailed() const { return _calls >= _failingCall; }

    int CreateFile(std::string& path) override { return Fails() ? -1 : FileSystem::CreateFile(path); }
    ssize_t Write(int file, const char* data, size_t size) override
    {
        // A disk takes what still fits.
        return FileSystem::Write(file, data, Fails() ? size / 2 : size) == ssize_t(size) ? ssize_t(size) : Refuse();
    }
    int Sync(int file) override { return Fails() ? -1 : FileSystem::Sync(file); }
    // The file is really closed even when the call is to fail, so no descriptor stays open.
    int Close(int file) override { return FileSystem::Close(file) != 0 || Fails() ? -1 : 0; }
    int Link(const std::string& existing, const std::string& path) override
    {
        return Fails() ? -1 : FileSystem::Link(existing, path);
    }
    int Rename(const std::string& from, const std::string& to) override
    {
        return Fails() ? -1 : FileSystem::Rename(from, to);
    }
    int Remove(const std::string& path) override { return Fails() ? -1 : FileSystem::Remove(path); }

private:
    int Refuse()
    {
        errno = ENOSPC;
        return -1;
    }
    bool Fails()
    {
        ++_calls;
        // Calls count from 1. With _failingCall at 3, Once fails the third and lets the fourth
        // through, while FromThenOn fails both.
        const bool fails = _failure == Failure::Once ? _calls == _failingCall : _calls >= _failingCall;
        if (fails)
            Refuse();
        return fails;
    }

    const int _failingCall;
    const Failure _failure;
    FileSystem* const _replaced;
    int _calls = 0;
};

}
