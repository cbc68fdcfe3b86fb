/*
 * Tells whether a reward of a daily task is waiting, and has the condition checked again after
 * each claim, since a claim can take away the last waiting reward.
 */
#include "game/ui/daily/DailyTaskButtonNotification.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/progression/daily/DailyTasksSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(DailyTaskButtonNotification);

void DailyTaskButtonNotification::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dailyTasksSystem);
}

void DailyTaskButtonNotification::Init()
{
    _dailyTasksSystem->RewardClaimed.Add(this, &DailyTaskButtonNotification::CheckCondition);
}

bool DailyTaskButtonNotification::ShouldBeActive() const { return _dailyTasksSystem->ContainsRewards(); }

}
