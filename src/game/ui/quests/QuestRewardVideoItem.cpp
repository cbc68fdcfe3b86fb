/*
 * Runs a video offer from the tap to the handover of its pack. ShowRewardVideo locks the popup and
 * starts the video, and OnVideoComplete either unlocks it or lets the item leave and starts the
 * sequence.
 */
#include "game/ui/quests/QuestRewardVideoItem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/popups/Popup.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/TypeBuilder.h"
#include "game/services/adverts/AdsManager.h"
#include "game/ui/quests/QuestRewardVideoSequence.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestRewardVideoItem);

void QuestRewardVideoItem::Describe(Engine::TypeBuilder<QuestRewardVideoItem>& type)
{
    type.Field("_productPack", &QuestRewardVideoItem::_productPack)
        .Field("_itemAnimation", &QuestRewardVideoItem::_itemAnimation)
        .Field("_rewardedPlacementName", &QuestRewardVideoItem::_rewardedPlacementName)
        .Operation("ShowRewardVideo", &QuestRewardVideoItem::ShowRewardVideo);
}

void QuestRewardVideoItem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popup, _adsManager, _sequence);
}

void QuestRewardVideoItem::OnEnabled() { Core::PresenterHub::Initialize(GetObject(), *_productPack); }

void QuestRewardVideoItem::ShowRewardVideo()
{
    // Locked before the video is asked for, so that no second tap gets in while the answer is
    // pending.
    _popup->LockInput();
    _adsManager->ShowRewarded(_rewardedPlacementName, _productPack, { this, &QuestRewardVideoItem::OnVideoComplete });
}

void QuestRewardVideoItem::OnVideoComplete(bool isViewed)
{
    if (isViewed)
        Start(Leave());
    else
        _popup->UnlockInput();
}

/// The list closes next, so it stays locked.
Engine::Routine QuestRewardVideoItem::Leave()
{
    co_await _itemAnimation->PlayToEnd(Core::SimpleAnimationType::Hide);
    // The sequence runs its own routine, because it hides the quest popup, which disposes this
    // item along with its other entries.
    _sequence->DisplayQuestRewardItemSequence(_productPack);
}

}
