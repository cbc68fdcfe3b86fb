/*
 * Shows the rewards of the week in a popup and gives out today's on request. OnShowing pairs each
 * presenter with the reward of the same index. ClaimReward, bound by name as an operation, starts
 * Claim, which books the reward first, then plays the flight and the check mark, and hides the
 * popup.
 */
#include "game/ui/daily/DailyRewardsPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "game/progression/daily/DailyRewardsSystem.h"
#include "game/ui/daily/DailyRewardPresenter.h"
#include "game/ui/items/PurchasedRewardsFlight.h"

namespace Morvane::Game {

REGISTER_TYPE(DailyRewardsPopup);

void DailyRewardsPopup::Describe(Engine::TypeBuilder<DailyRewardsPopup>& type)
{
    type.Base<Popup>()
        .Field("_rewardsPresenters", &DailyRewardsPopup::_rewardsPresenters)
        .Field("_rewardsFlight", &DailyRewardsPopup::_rewardsFlight)
        .Operation("ClaimReward", &DailyRewardsPopup::ClaimReward);
}

void DailyRewardsPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_dailyRewardsSystem, _productPacks);
}

void DailyRewardsPopup::OnShowing()
{
    Popup::OnShowing();
    const auto& week = _dailyRewardsSystem->GetCurrent()->GetDailyRewards();
    // Presenters beyond the rewards of the week are switched off: with 7 presenters and 5 rewards,
    // the last two go.
    for (size_t day = 0; day < _rewardsPresenters.size(); ++day)
        if (day < week.size())
            _rewardsPresenters[day]->Present(
                *_productPacks->GetInstance(week[day]), int(day) - _dailyRewardsSystem->GetCurrentRewardIndex());
        else
            _rewardsPresenters[day]->GetObject().SetActive(false);
}

void DailyRewardsPopup::ClaimReward()
{
    // This comes before CanGetReward: once the running claim has taken the reward, a second click
    // could otherwise reach Hide and close the popup in mid-flight.
    if (_claiming.IsRunning())
        return;
    if (_dailyRewardsSystem->CanGetReward())
        _claiming = Start(Claim());
    else
        _popupSystem->Hide(*this); // the clock was set back meanwhile
}

/// What is given is noted first: whoever leaves in the middle neither loses it nor gets it twice.
Engine::Routine DailyRewardsPopup::Claim()
{
    // Index and reward are read before AcquireReward, which may change what is current; the
    // presenter below must be that of the day just claimed.
    const auto day = size_t(_dailyRewardsSystem->GetCurrentRewardIndex());
    const auto reward = _productPacks->GetInstance(_dailyRewardsSystem->GetCurrent()->GetDailyRewards().at(day));
    _dailyRewardsSystem->AcquireReward();
    reward->GiveForFree();

    const auto presenter = _rewardsPresenters.at(day);
    co_await _rewardsFlight->Fly(presenter->GetObject());
    co_await presenter->PresentClaim();
    _popupSystem->Hide(*this);
}

}
