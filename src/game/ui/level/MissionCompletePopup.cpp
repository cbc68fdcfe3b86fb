/*
 * Runs the end screen of a won level, from filling in the rewards to leaving for the next level or
 * home. Initialize stores the completion and decides what is offered. The first exit tap goes
 * through Leave to SendRewards, which sends both rewards off, may show an interstitial and ends in
 * GoOn; a second tap goes to GoOn directly. _isLeaving marks the first tap, _hasLeft the actual
 * exit.
 */
#include "game/ui/level/MissionCompletePopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/presentation/sound/AudioSourceProviderController.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "game/services/adverts/AdsManager.h"
#include "game/services/adverts/RewardsContainingRewardedVideoButton.h"
#include "game/ui/level/RewardFlight.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/LevelSystem.h"
#include "match3/presentation/GridAnimator.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(MissionCompletePopup);

void MissionCompletePopup::RewardView::Describe(Engine::TypeBuilder<RewardView>& type)
{
    type.Field("view", &RewardView::View).Field("count", &RewardView::Count).Field("flight", &RewardView::Flight);
}

void MissionCompletePopup::Describe(Engine::TypeBuilder<MissionCompletePopup>& type)
{
    type.Base<Popup>()
        .Field("_main", &MissionCompletePopup::_main)
        .Field("_bonus", &MissionCompletePopup::_bonus)
        .Field("_counters", &MissionCompletePopup::_counters)
        .Field("_nextLevelButton", &MissionCompletePopup::_nextLevelButton)
        .Field("_countedSeconds", &MissionCompletePopup::_countedSeconds)
        .Field("_tapToContinue", &MissionCompletePopup::_tapToContinue)
        .Field("_nonShowNextButtonList", &MissionCompletePopup::_nonShowNextButtonList)
        .Field("_rewardsContainingRewardedVideoButton", &MissionCompletePopup::_rewardsContainingRewardedVideoButton)
        .Field("_rewardVideoPlacementName", &MissionCompletePopup::_rewardVideoPlacementName)
        .Field("_interstitialPlacementName", &MissionCompletePopup::_interstitialPlacementName)
        .Operation("LoadNextLevel", &MissionCompletePopup::LoadNextLevel)
        .Operation("GoHome", &MissionCompletePopup::GoHome)
        .Operation("ShowRewardVideo", &MissionCompletePopup::ShowRewardVideo);
}

void MissionCompletePopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_levelSystem, _loadingSequenceM3, _currentLevelInfoProvider, _gridAnimator, _adsManager,
        _transformLookupSystem);
    _music = container.Resolve<Core::AudioSourceProviderController>("BackgroundMusicPlayer");
}

void MissionCompletePopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    _nextLevelButton->SetActive(_levelSystem->IsNextLevelAvailable());
    // Must come before the loop, which reads _completion. With args of another type the cast gives
    // null and _completion stays as it was.
    if (const auto args = std::dynamic_pointer_cast<Args>(popupArgs))
        _completion = args->Completion;
    for (const auto& [view, reward] :
        { std::pair(&_main, &_completion.Main), std::pair(&_bonus, &_completion.Bonus) }) {
        if (view->View)
            view->View->SetActive(reward->Amount > 0);
        if (view->View && reward->Item)
            Core::PresenterHub::Initialize(*view->View, *reward->Item);
        if (view->Count)
            view->Count->SetText(std::to_string(reward->Amount));
    }
    // One counter can serve both rewards; a counter whose item is in neither is hidden.
    for (const auto& [item, counter] : _counters)
        counter->SetActive(item == _completion.Main.Item || item == _completion.Bonus.Item);
    _tapToContinue->SetActive(IsChoiceOffered());
    OfferVideo();
}

bool MissionCompletePopup::IsChoiceOffered() const
{
    // find returns end() for a level that is not listed, so listed levels are those without the
    // choice.
    return std::ranges::find(_nonShowNextButtonList, _currentLevelInfoProvider->GetCurrentLevelReference()) ==
        _nonShowNextButtonList.end();
}

void MissionCompletePopup::OfferVideo()
{
    const bool isOffered = IsChoiceOffered() && _adsManager->IsRewardedAvailable(_rewardVideoPlacementName) &&
        _adsManager->IsLevelForMissionCompleteRewardAdLaunchCompleted();
    // OnShown reads this active state back to decide whether to call Show on the button.
    _rewardsContainingRewardedVideoButton->GetObject().SetActive(isOffered);
    if (isOffered)
        _rewardsContainingRewardedVideoButton->Initialize();
}

void MissionCompletePopup::OnShowing()
{
    Popup::OnShowing();
    _gridAnimator->PlayAnimation(Core::SimpleAnimationType::Hide);
}

void MissionCompletePopup::OnShown()
{
    Popup::OnShown();
    _music->Stop();
    if (_rewardsContainingRewardedVideoButton->IsActiveAndEnabled())
        _rewardsContainingRewardedVideoButton->Show();
}

void MissionCompletePopup::ShowRewardVideo()
{
    // Input stays locked until GetRewardFromVideoAd, which unlocks it whether or not the video was
    // watched.
    LockInput();
    _adsManager->ShowRewarded(_rewardVideoPlacementName,
        _rewardsContainingRewardedVideoButton->GetRewardVideoProductPack(),
        { this, &MissionCompletePopup::GetRewardFromVideoAd });
}

void MissionCompletePopup::GetRewardFromVideoAd(bool isViewed)
{
    UnlockInput();
    // A watched video also spares the player the interstitial in SendRewards.
    _extraRewardReceived = isViewed;
    if (isViewed)
        _rewardsContainingRewardedVideoButton->ConsumeRewards();
}

void MissionCompletePopup::Leave(Exit exit)
{
    // Next level wins in either order: home followed by next level leads to the next level, and so
    // does the reverse, because home does not overwrite _exit.
    if (exit == Exit::NextLevel)
        _exit = exit; // whatever was tapped before or comes after
    // A further tap does not wait for the flights; its way home is SequenceSkipped in place of
    // SequenceEnded.
    if (_isLeaving) {
        GoOn(_completion.SequenceSkipped);
        return;
    }
    _isLeaving = true;
    _tapToContinue->SetActive(false);
    _rewardsContainingRewardedVideoButton->Hide();
    Start(SendRewards());
}

Engine::Routine MissionCompletePopup::SendRewards()
{
    const auto main = Start(SendReward(_main, _completion.Main));
    const auto bonus = Start(SendReward(_bonus, _completion.Bonus));
    // The flights run side by side, so the longer one counts: with 1.2 and 0.9 seconds and the
    // default _countedSeconds of 0.7, the routine goes on after about 1.9 seconds.
    co_await Engine::Until([&] { return !main.IsRunning() && !bonus.IsRunning(); });
    co_await Engine::Seconds(_countedSeconds);
    // _hasLeft is read after the waits, since a second tap may have left meanwhile; End then
    // changes nothing.
    if (!_extraRewardReceived && !_hasLeft && _adsManager->IsLevelForMissionCompleteAdLaunchCompleted())
        _adsManager->ShowInterstitial(_interstitialPlacementName, { this, &MissionCompletePopup::End });
    else
        End();
}

// View and reward are taken by value, so the routine keeps its own copies while it is suspended.
Engine::Routine MissionCompletePopup::SendReward(RewardView view, Match3::LevelRewardSequence::Reward reward)
{
    const auto counter = reward.Item ? _transformLookupSystem->FindTransform(reward.Item->GetTransformId()) : nullptr;
    // With a flight and a counter to aim at, Give is handed to the flight; otherwise a positive
    // amount is given in one go.
    if (view.Flight && counter) {
        view.Flight->SetTarget(counter);
        co_await view.Flight->Fly(reward.Amount, reward.Give);
    } else if (reward.Amount > 0)
        reward.Give(reward.Amount);
}

void MissionCompletePopup::GoOn(const Engine::Handler<>& home)
{
    // exchange sets the flag and returns the old value, so whichever comes first, a skipping tap
    // or the end of SendRewards, is the only one to go on.
    if (std::exchange(_hasLeft, true))
        return;
    _rewardsContainingRewardedVideoButton->CompleteRewardsConsume();
    if (_exit == Exit::NextLevel)
        _loadingSequenceM3->LoadNextMatch3Level();
    else
        home();
}

}
