/*
 * Lists the level gifts and hands out the next one. OnShowing finds that gift, spawns a view per
 * gift and switches between the earned and the ahead part. SpawnView remembers the view of the
 * next gift, which Claim later uses for the flight and the claim animation. The registered
 * ClaimReward operation starts Claim, which needs both _nextReward and _nextRewardView to be set.
 */
#include "game/ui/level/LevelPackRewardsPopup.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "game/progression/levels/LevelPackRewardsController.h"
#include "game/ui/daily/DailyRewardPresenter.h"
#include "game/ui/items/PurchasedRewardsFlight.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelPackRewardsPopup);

void LevelPackRewardsPopup::Describe(Engine::TypeBuilder<LevelPackRewardsPopup>& type)
{
    type.Base<Popup>()
        .Field("_rewardPrefab", &LevelPackRewardsPopup::_rewardPrefab)
        .Field("_rewardsParent", &LevelPackRewardsPopup::_rewardsParent)
        .Field("_rewardsFlight", &LevelPackRewardsPopup::_rewardsFlight)
        .Field("_earned", &LevelPackRewardsPopup::_earned)
        .Field("_ahead", &LevelPackRewardsPopup::_ahead)
        .Operation("ClaimReward", &LevelPackRewardsPopup::ClaimReward);
}

void LevelPackRewardsPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_levelPackRewards, _productPacks, _inputLockSystem);
}

void LevelPackRewardsPopup::OnShowing()
{
    Popup::OnShowing();
    _nextReward = _levelPackRewards->GetNextReward();
    // _nextReward must be set by now: SpawnView compares each gift with it to find
    // _nextRewardView.
    for (const auto& reward : _levelPackRewards->GetAllRewards())
        SpawnView(*reward);
    // With no next gift both parts are hidden; otherwise exactly one of them shows.
    const bool isEarned = _nextReward && _levelPackRewards->IsEarned(*_nextReward);
    _earned->SetActive(isEarned);
    _ahead->SetActive(_nextReward && !isEarned);
    if (_nextReward)
        Core::PresenterHub::Initialize(*_ahead, *_nextReward);
}

void LevelPackRewardsPopup::SpawnView(LevelPackRewardInfo& reward)
{
    auto& view = _instantiator->Instantiate(*_rewardPrefab, _rewardsParent.Get(), Engine::Placement::KeepLocal);
    Core::PresenterHub::Initialize(view, reward);
    const auto presenter = view.Get<DailyRewardPresenter>();
    const int isAhead = _levelPackRewards->IsEarned(reward) ? 0 : 1;
    // Present gets -1 for a taken gift, 0 for one that is earned and waiting, 1 for one still
    // ahead; taken wins over earned.
    presenter->Present(*_productPacks->GetInstance(reward.ProductPack), reward.IsTaken ? -1 : isAhead);
    if (_nextReward == Engine::Ref(reward))
        _nextRewardView = presenter;
}

void LevelPackRewardsPopup::ClaimReward()
{
    // Ignores taps while the claim runs, and later ones once the gift is taken.
    if (!_claiming.IsRunning() && !_nextReward->IsTaken)
        _claiming = Start(Claim());
}

Engine::Routine LevelPackRewardsPopup::Claim()
{
    auto lock = _inputLockSystem->LockTargets(); // the counters follow the flight to its end
    // Comes before the first co_await, so taking the gift does not depend on the animations being
    // played to the end.
    _levelPackRewards->Take(*_nextReward);
    co_await _rewardsFlight->Fly(_nextRewardView->GetObject());
    co_await _nextRewardView->PresentClaim();
    _popupSystem->Hide(*this);
}

}
