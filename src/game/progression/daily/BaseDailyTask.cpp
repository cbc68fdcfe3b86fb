/*
 * Keeps the progress of a daily task: derived tasks add to it through Count, which announces
 * completion, and Sync saves it with the GUID of its data.
 */
#include "game/progression/daily/BaseDailyTask.h"

#include "core/state/State.h"
#include "engine/content/AssetStore.h"

#include <algorithm>

namespace Morvane::Game {

void BaseDailyTask::Sync(Core::State& state)
{
    state.Sync("BaseDailyTaskCount", _count);
    state.Sync("BaseDailyTaskRewardReceived", _isRewardReceived);
    state.Sync("BaseDailyTaskPreviousCount", _previousCount);
    std::string guid = _data ? _data->GetGuid() : "";
    state.Sync("BaseDailyTaskData", guid);
    auto& content = Engine::AssetStore::Current();
    // When loading, a GUID that the content no longer knows leaves _data null.
    if (!_data && content.FindPath(guid))
        _data = content.Load<BaseDailyTaskData>(guid);
}

// A count of 7 where 5 are asked for gives 5.
int BaseDailyTask::GetActualCount() const { return std::clamp(_count, 0, _data->GetRequiredCount()); }

void BaseDailyTask::Count(int amount)
{
    if (IsTaskCompleted())
        return;
    _count += amount;
    if (IsTaskCompleted())
        TaskCompleted.Raise();
}

}
