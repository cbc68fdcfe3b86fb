/*
 * Adds two things to the base rewards popup: an extra offer for a video, and a play button as the
 * target for some rewards. OnShown makes the offer, and OnConsuming withdraws it when the rewards
 * are taken. HasOwnTarget splits the items for both ShowTargets and FindTarget, so the button
 * appears exactly when some item will need it.
 */
#include "game/ui/quests/QuestRewardsPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "game/services/adverts/AdsManager.h"
#include "game/services/adverts/RewardsContainingRewardedVideoButton.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(QuestRewardsPopup);

void QuestRewardsPopup::Describe(Engine::TypeBuilder<QuestRewardsPopup>& type)
{
    type.Base<BaseQuestRewardsPopup>()
        .Field("_countedItemsWhithOwnFlightTarget", &QuestRewardsPopup::_countedItemsWhithOwnFlightTarget)
        .Field("_giftboxParticles", &QuestRewardsPopup::_giftboxParticles)
        .Field("_fakePlayButton", &QuestRewardsPopup::_fakePlayButton)
        .Field("_tapToContinue", &QuestRewardsPopup::_tapToContinue)
        .Field("_rewardsContainingRewardedVideoButton", &QuestRewardsPopup::_rewardsContainingRewardedVideoButton)
        .Field("_rewardedPlacementName", &QuestRewardsPopup::_rewardedPlacementName)
        .Operation("ShowRewardVideo", &QuestRewardsPopup::ShowRewardVideo);
}

void QuestRewardsPopup::InjectDependencies(Core::DependencyContainer& container)
{
    BaseQuestRewardsPopup::InjectDependencies(container);
    container.Resolve(_adsManager);
}

void QuestRewardsPopup::OnShown()
{
    BaseQuestRewardsPopup::OnShown();
    _giftboxParticles->Play();
    _tapToContinue->Play(Core::SimpleAnimationType::Show);
    OfferVideo();
}

// More for a video

void QuestRewardsPopup::OfferVideo()
{
    if (!_adsManager->IsRewardedAvailable(_rewardedPlacementName))
        return;
    // Switched on only when a video is available; OnConsuming later reads this active state to
    // tell whether there is an offer to close.
    _rewardsContainingRewardedVideoButton->GetObject().SetActive(true);
    _rewardsContainingRewardedVideoButton->Initialize();
    _rewardsContainingRewardedVideoButton->Show();
}

void QuestRewardsPopup::ShowRewardVideo()
{
    LockInput();
    _adsManager->ShowRewarded(_rewardedPlacementName,
        _rewardsContainingRewardedVideoButton->GetRewardVideoProductPack(),
        { this, &QuestRewardsPopup::GetRewardFromVideoAd });
}

void QuestRewardsPopup::GetRewardFromVideoAd(bool isViewed)
{
    // Unlocks whatever the outcome, unlike QuestRewardVideoItem, because this popup stays open and
    // the rewards still have to be taken.
    UnlockInput();
    if (isViewed)
        _rewardsContainingRewardedVideoButton->ConsumeRewards();
}

// To the counters

void QuestRewardsPopup::OnConsuming()
{
    _tapToContinue->Play(Core::SimpleAnimationType::Hide);
    // Without an offer there is nothing to complete or hide.
    if (!_rewardsContainingRewardedVideoButton->IsActiveAndEnabled())
        return;
    _rewardsContainingRewardedVideoButton->CompleteRewardsConsume();
    _rewardsContainingRewardedVideoButton->Hide();
}

Engine::Routine QuestRewardsPopup::ShowTargets(Items items)
{
    // The items are this routine's own copy, so erasing leaves the caller's list whole. If A has
    // its own target and B has none, B is erased, the button shows, and the base gets only A.
    if (std::erase_if(items, [this](const auto& item) { return !HasOwnTarget(item); }) > 0)
        _fakePlayButton->Play(Core::SimpleAnimationType::Show);
    co_await BaseQuestRewardsPopup::ShowTargets(items);
    // The button's animation runs alongside the base's targets; waiting for it here keeps rewards
    // from setting off towards a button that is still coming in.
    co_await Engine::Until([this] { return !_fakePlayButton->IsPlaying(); });
}

Engine::Ref<Engine::Transform> QuestRewardsPopup::FindTarget(const Items::value_type& item) const
{
    // An empty result means the item's own counter, which is how
    // QuestRewardPresenter::PlayReceiveReward treats an empty finish point.
    if (HasOwnTarget(item))
        return {};
    return _fakePlayButton->GetTransform();
}

bool QuestRewardsPopup::HasOwnTarget(const Items::value_type& item) const
{
    return std::ranges::find(_countedItemsWhithOwnFlightTarget, item) != _countedItemsWhithOwnFlightTarget.end();
}

}
