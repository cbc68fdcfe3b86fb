#pragma once

#include "core/app/async/BaseAsyncProcess.h"

#include <functional>
#include <vector>

namespace Morvane::Core {

/// Several processes that count as one. It lives until all have ended, also when nobody holds it.
class GroupAsyncProcess : public BaseAsyncProcess {
public:
    struct Member {
        AsyncProcess Process; ///< none: not started yet
        float Weight = 1;
    };

    /// Each member's own progress by its weight.
    float GetProgress() const override;
    /// Retries the members that have failed.
    void Retry() override;

    /// The game ends: those that still run would wait for ever.
    static void GiveUpAll();

protected:
    /// Looks at the members whenever this one ends.
    void Watch(const AsyncProcess& process);
    virtual void Check() = 0;
    void Begin();
    void Complete();
    void Fail(const std::exception_ptr& error, Report report = Report::Silent);

    std::vector<Member> _members;
};

/// Processes side by side. With a failure among them the group fails once all others have ended too.
class ParallelAsyncProcess final : public GroupAsyncProcess {
public:
    /// Empty entries are left out; without any the group is complete at once.
    static AsyncProcess Start(std::vector<AsyncProcess> processes);
    static AsyncProcess StartWeighted(std::vector<Member> members);

private:
    void Check() override;
};

/// Processes one after another: each is started inside the completion of the one before. A failure stops the sequence.
class SequentialAsyncProcess final : public GroupAsyncProcess {
public:
    struct SequentialTask {
        std::function<AsyncProcess()> StartProcess; ///< may give none when there is nothing to wait for
        float Weight = 1;
    };

    static AsyncProcess Start(std::vector<SequentialTask> tasks);

private:
    void Check() override;

    std::vector<SequentialTask> _tasks;
    size_t _current = 0;
    bool _isChecking = false;
};

}
