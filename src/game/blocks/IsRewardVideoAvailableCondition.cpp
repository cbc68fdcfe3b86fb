/*
 * Answers whether the ads manager has a rewarded video for the preset placement. The manager must
 * be resolved before Init, which subscribes to its CohortChanged event, and before the first
 * query.
 */
#include "game/blocks/IsRewardVideoAvailableCondition.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/adverts/AdsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(IsRewardVideoAvailableCondition);

void IsRewardVideoAvailableCondition::Describe(Engine::TypeBuilder<IsRewardVideoAvailableCondition>& type)
{
    type.Field("_rewardedPlacementName", &IsRewardVideoAvailableCondition::_rewardedPlacementName)
        .Operation("CheckCondition", &IsRewardVideoAvailableCondition::CheckCondition);
}

void IsRewardVideoAvailableCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_adsManager);
}

void IsRewardVideoAvailableCondition::Init()
{
    // A new cohort can change the answer, so it runs the same check that a scene can call as an
    // operation.
    _adsManager->CohortChanged.Add(this, &IsRewardVideoAvailableCondition::CheckCondition);
}

bool IsRewardVideoAvailableCondition::ShouldBeActive() const
{
    // Asked afresh each time, as no answer is kept here.
    return _adsManager->IsRewardedAvailable(_rewardedPlacementName);
}

}
