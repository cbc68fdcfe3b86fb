/*
 * Runs several processes as one. The start methods fill the members, Begin puts the group into the
 * set that keeps it alive, and Watch lets a member's end call Check. Check decides whether to go
 * on, Complete or Fail, and the last two take the group out of the set. A member may have ended
 * before it is watched, so Check can already run inside the start methods.
 */
#include "core/app/async/GroupAsyncProcess.h"

#include "core/app/async/CompletedAsyncProcess.h"

#include <algorithm>
#include <set>
#include <utility>

namespace Morvane::Core {

/// Holds all groups that run. It is never destroyed: what they need to go would have gone before.
static std::set<AsyncProcess>& GetRunning()
{
    static auto& running = *new std::set<AsyncProcess>;
    return running;
}

void GroupAsyncProcess::GiveUpAll() { const auto groups = std::exchange(GetRunning(), {}); }

void GroupAsyncProcess::Begin() { GetRunning().insert(shared_from_this()); }

float GroupAsyncProcess::GetProgress() const
{
    // With weights 1 and 3, the first member done and the second half way, this gives (1 + 1.5) /
    // 4 = 0.625.
    float done = 0;
    float all = 0;
    for (const auto& member : _members) {
        done += member.Weight * (member.Process ? member.Process->GetProgress() : 0);
        all += member.Weight;
    }
    return IsCompleted() || all <= 0 ? 1 : done / all;
}

void GroupAsyncProcess::Retry()
{
    BaseAsyncProcess::Retry();
    Begin();
    for (size_t i = 0; i < _members.size(); ++i)
        if (const auto process = _members[i].Process; process && process->GetError())
            process->Retry();
    // In a sequence, a task that threw has left no process to retry; this call starts it again.
    Check();
}

void GroupAsyncProcess::Watch(const AsyncProcess& process)
{
    if (process->IsCompleted())
        return;
    process->DoWhenCompleted({ this, &GroupAsyncProcess::Check });
    // This handler outlives a failure, so a member that is retried need not be watched again.
    process->DoWhenErrorOccured({ *this, [this](const std::exception_ptr&) { Check(); } });
}

void GroupAsyncProcess::Complete()
{
    // The set may be the last holder, so self keeps the group alive until its handlers have run.
    const auto self = shared_from_this();
    GetRunning().erase(self);
    OnCompleted();
}

void GroupAsyncProcess::Fail(const std::exception_ptr& error, Report report)
{
    const auto self = shared_from_this();
    GetRunning().erase(self);
    OnErrorOccured(error, report);
}

AsyncProcess ParallelAsyncProcess::Start(std::vector<AsyncProcess> processes)
{
    std::vector<Member> members;
    for (auto& process : processes)
        members.push_back({ std::move(process) });
    return StartWeighted(std::move(members));
}

AsyncProcess ParallelAsyncProcess::StartWeighted(std::vector<Member> members)
{
    std::erase_if(members, [](const Member& each) { return !each.Process; });
    const auto group = std::make_shared<ParallelAsyncProcess>();
    group->_members = std::move(members);
    group->Begin();
    for (const auto& member : std::vector(group->_members))
        group->Watch(member.Process);
    // Watch skips completed members, so without this call a group of nothing but those, or an
    // empty one, would not end.
    group->Check();
    return group;
}

void ParallelAsyncProcess::Check()
{
    if (!IsWaiting() || std::ranges::any_of(_members, [](const Member& each) { return each.Process->IsWaiting(); }))
        return;
    const auto failed = std::ranges::find_if(_members, [](const Member& each) { return !each.Process->IsCompleted(); });
    if (failed == _members.end())
        Complete();
    else
        Fail(failed->Process->GetError());
}

AsyncProcess SequentialAsyncProcess::Start(std::vector<SequentialTask> tasks)
{
    const auto sequence = std::make_shared<SequentialAsyncProcess>();
    for (const auto& task : tasks)
        sequence->_members.push_back({ nullptr, task.Weight });
    sequence->_tasks = std::move(tasks);
    sequence->Begin();
    sequence->Check();
    return sequence;
}

void SequentialAsyncProcess::Check()
{
    // Watching a process that has failed already calls back in here. The flag turns that call
    // away, and the code after the loop deals with the error.
    if (!IsWaiting() || std::exchange(_isChecking, true))
        return;
    const auto self = shared_from_this();
    try {
        for (; _current < _members.size(); ++_current) {
            auto& process = _members[_current].Process;
            if (!process) {
                process = _tasks[_current].StartProcess();
                if (!process)
                    process = CompletedAsyncProcess::GetInstance();
                Watch(process);
            }
            if (!process->IsCompleted())
                break;
        }
        // The flag goes down before the group ends, since a handler may call Retry, which needs
        // Check to run.
        _isChecking = false;
    } catch (...) {
        _isChecking = false;
        Fail(std::current_exception(), Report::Logged);
        return;
    }
    if (_current == _members.size())
        Complete();
    else if (const auto& error = _members[_current].Process->GetError())
        Fail(error);
}

}
