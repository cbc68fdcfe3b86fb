/*
 * Runs the screen around an interstitial advert and counts adverts towards a reward. Show has to
 * come before AdvanceProgress: it brings the saved count into the range of the row, and
 * AdvanceProgress uses that count as an index. After the advert one more step appears, followed by
 * a timed decision or, at the end of the row, by the reward. The button operations only set flags,
 * which the waiting routine reads between frames.
 */
#include "game/services/adverts/InterstitialProgressManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/State.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/ui/items/RewardsArrayPresenter.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(InterstitialProgressManager);

void InterstitialProgressManager::Describe(Engine::TypeBuilder<InterstitialProgressManager>& type)
{
    using Manager = InterstitialProgressManager;
    type.Field("_screen", &Manager::_screen)
        .Field("_progressionPresenters", &Manager::_progressionPresenters)
        .Field("_rewardPresenterShowTrigger", &Manager::_rewardPresenterShowTrigger)
        .Field("_rewardPresenterShowImmediateTrigger", &Manager::_rewardPresenterShowImmediateTrigger)
        .Field("_decision", &Manager::_decision)
        .Field("_purchaseDecisionDuration", &Manager::_purchaseDecisionDuration)
        .Field("_interstitialPurchasePopupScene", &Manager::_interstitialPurchasePopupScene)
        .Field("_reward", &Manager::_reward)
        .Field("_rewardFlight", &Manager::_rewardFlight)
        .Field("_rewardProjectilesTarget", &Manager::_rewardProjectilesTarget)
        .Operation("OnPurchaseButtonPressed", &Manager::OnPurchaseButtonPressed)
        .Operation("StopTimerButtonPressed", &Manager::StopTimerButtonPressed);
}

void InterstitialProgressManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _popupSystem, _saveGroup, _countedItems);
}

void InterstitialProgressManager::Init() { _saveGroup->RegisterSynchronizable("InterstitialProgress", *this); }

void InterstitialProgressManager::Sync(Core::State& state) { state.Sync("InterstitialProgress", _progressValue, 0); }

Engine::Routine InterstitialProgressManager::Show()
{
    // The row may have become shorter since the game was saved.
    _progressValue = std::clamp(_progressValue, 0, int(_progressionPresenters.size()) - 1);
    _screen->GetObject().SetActive(true);
    // With a count of 2, steps 0 and 1 appear at once, and AdvanceProgress later animates step 2.
    for (int i = 0; i < _progressValue; ++i)
        _progressionPresenters[size_t(i)]->SetTrigger(_rewardPresenterShowImmediateTrigger);
    co_await _screen->PlayToEnd(Core::SimpleAnimationType::Show);
}

Engine::Routine InterstitialProgressManager::AdvanceProgress()
{
    // A press left over from the previous advert would otherwise cut this decision short or open
    // the popup.
    _purchaseButtonPressed = _stopTimerButtonPressed = false;
    _progressionPresenters[size_t(_progressValue)]->SetTrigger(_rewardPresenterShowTrigger);
    // In a row of three, a count of 1 becomes 2 and leads to the decision; a count of 2 becomes 3
    // and leads to the reward, which sets it back to 0.
    if (++_progressValue < int(_progressionPresenters.size()))
        co_await WaitForDecision();
    else
        co_await GiveReward();
    co_await _screen->PlayToEnd(Core::SimpleAnimationType::Hide);
    _screen->GetObject().SetActive(false);
    if (_purchaseButtonPressed && _interstitialPurchasePopupScene)
        co_await _popupSystem->ShowPopupWaitUntilHidden(_interstitialPurchasePopupScene);
}

Engine::Routine InterstitialProgressManager::WaitForDecision()
{
    co_await _decision->PlayToEnd(Core::SimpleAnimationType::Show);
    // Presses made while the decision was still appearing count too, so the loop may end before
    // its first frame.
    for (float seconds = 0; seconds < _purchaseDecisionDuration && !_purchaseButtonPressed && !_stopTimerButtonPressed;)
        seconds += co_await Engine::NextFrame();
    co_await _decision->PlayToEnd(Core::SimpleAnimationType::Hide);
}

/// The player has it before it is shown, so that nothing is lost when he leaves.
Engine::Routine InterstitialProgressManager::GiveReward()
{
    // The reset also stands before the first wait. If a row of three were saved as 3 during the
    // flight, Show would clamp it to 2 and the next advert would bring the reward again.
    _progressValue = 0;
    const auto reward = _reward->CreateInstance(*_instantiator);
    reward->Receive();

    // The callback writes into this routine's own frame, which has to live until the wait below is
    // over.
    bool hasArrived = false;
    _rewardFlight->Present({ .Reward = reward,
        .OnComplete = [&] { hasArrived = true; },
        .Position = _rewardFlight->GetTransform().GetPosition().Flat(),
        .FlyParent = _rewardProjectilesTarget,
        .Parent = _rewardFlight->GetTransform() });
    co_await Engine::Until([&] { return hasArrived; });
    _countedItems->GetInstance(_reward->GetItem())->ShowCount();
    co_await Engine::Seconds(1); // for the counter
}

}
