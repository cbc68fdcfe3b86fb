/*
 * Holds the steps that an activity uses to act on the chosen need: one starts it anew, the other
 * pays for it. Both look the need up on the current pet when they are entered, so they have to run
 * before the choice is emptied.
 */
#include "game/needs/TimedNeedSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/ui/items/DynamicUiRewardsPresenter.h"

#include <cmath>

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionResetTimedNeedTimer);
REGISTER_TYPE(ActivityActionPresentCurrentTimedNeedReward);

void TimedNeedStep::Describe(Engine::TypeBuilder<TimedNeedStep>& type)
{
    type.Field("selectedTimedNeedDataVariable", &TimedNeedStep::_selectedTimedNeedDataVariable);
}

void TimedNeedStep::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_petManager);
    _chosenNeed =
        container.Resolve<Core::DataVariablesManager>()->GetVariableShared<DataVariablePetModifierTimedNeed::Value>(
            _selectedTimedNeedDataVariable);
}

Engine::Ref<PetModifierTimedNeedInstance> TimedNeedStep::FindNeed() const
{
    return _petManager->GetCurrentPet()->GetModifierController<PetModifierTimedNeedInstance>(_chosenNeed->GetValue());
}

void ActivityActionResetTimedNeedTimer::OnEnter()
{
    Finish();
    if (const auto need = FindNeed())
        need->SetNextActivityTime();
}

void ActivityActionPresentCurrentTimedNeedReward::InjectDependencies(Core::DependencyContainer& container)
{
    // Fills the pet manager and the chosen variable, without which FindNeed cannot work.
    TimedNeedStep::InjectDependencies(container);
    container.Resolve(_instantiator, _dynamicUiRewardsPresenter);
}

void ActivityActionPresentCurrentTimedNeedReward::OnEnter()
{
    // Called before the early returns, so the step also ends when there is nothing to pay.
    Finish();
    const auto need = FindNeed();
    if (!need)
        return;
    const auto& full = need->GetNeed()->GetReward();
    // Uses the ratio from before the activity, so the pay is the same if the timer was reset
    // first. For a count of 10, a ratio of 0.37 gives 3 and 0.05 gives 0, which pays nothing.
    const int count = int(std::floor(need->GetSecuredRatio() * float(full->GetCount())));
    if (count < 1)
        return;
    const auto reward = _instantiator->InstantiateObject<Core::CountedItemFixedRewardInstance>(full->GetItem(), count);
    _dynamicUiRewardsPresenter->Present(reward);
    reward->Receive();
}

}
