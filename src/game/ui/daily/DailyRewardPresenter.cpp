/*
 * Shows the reward of one day and drives its check mark through animator triggers. Present hands
 * the reward to the presenter hub and picks a trigger by the day's distance from today;
 * PresentClaim plays the claim and lasts until the idle state is reached.
 */
#include "game/ui/daily/DailyRewardPresenter.h"

#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/ProductPackInstance.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"

namespace Morvane::Game {

REGISTER_TYPE(DailyRewardPresenter);

void DailyRewardPresenter::Describe(Engine::TypeBuilder<DailyRewardPresenter>& type)
{
    type.Field("_presenterAnimator", &DailyRewardPresenter::_presenterAnimator)
        .Field("_checkMarkShowTrigger", &DailyRewardPresenter::_checkMarkShowTrigger)
        .Field("_checkMarkSpawnAnimation", &DailyRewardPresenter::_checkMarkSpawnAnimation)
        .Field("_checkMarkClaimAnimation", &DailyRewardPresenter::_checkMarkClaimAnimation)
        .Field("_checkMarkIdleAnimation", &DailyRewardPresenter::_checkMarkIdleAnimation);
}

void DailyRewardPresenter::Present(Core::ProductPackInstance& reward, int daysToGo)
{
    Core::PresenterHub::Initialize(GetObject(), reward);
    // With today at index 2, day 0 comes as -2 and is shown as past, day 2 comes as 0, and day 4
    // comes as 2, which sets no trigger.
    if (daysToGo < 0)
        _presenterAnimator->SetTrigger(_checkMarkShowTrigger);
    else if (daysToGo == 0)
        _presenterAnimator->SetTrigger(_checkMarkSpawnAnimation);
}

Engine::Routine DailyRewardPresenter::PresentClaim()
{
    _presenterAnimator->SetTrigger(_checkMarkClaimAnimation);
    co_await Engine::Reached(_presenterAnimator, _checkMarkIdleAnimation);
}

}
