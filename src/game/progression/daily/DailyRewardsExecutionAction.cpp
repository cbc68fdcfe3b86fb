/*
 * Runs the reward popup as a step of a state machine: entering it hands the system's routine,
 * which ends at once without a waiting reward, to FinishAfter.
 */
#include "game/progression/daily/DailyRewardsExecutionAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/progression/daily/DailyRewardsSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(DailyRewardsExecutionAction);

void DailyRewardsExecutionAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dailyRewardsSystem);
}

void DailyRewardsExecutionAction::OnEnter() { FinishAfter(_dailyRewardsSystem->DailyRewardPopupRoutine()); }

}
