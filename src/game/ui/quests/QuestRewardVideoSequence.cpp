/*
 * Pays out a pack earned by a video, then leads the player through the popups that follow. Display
 * runs strictly in order: give the pack, close the quest list, show the rewards until they are
 * closed, and ask about notifications last.
 */
#include "game/ui/quests/QuestRewardVideoSequence.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"
#include "game/services/notifications/SoftNotificationsManager.h"
#include "game/ui/quests/QuestAdvertisementRewardsPopup.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestRewardVideoSequence);

void QuestRewardVideoSequence::Describe(Engine::TypeBuilder<QuestRewardVideoSequence>& type)
{
    type.Field("_questAdvertisementRewardsPopup", &QuestRewardVideoSequence::_questAdvertisementRewardsPopup)
        .Field("_questPopup", &QuestRewardVideoSequence::_questPopup)
        .Field("_softNotificationTrigger", &QuestRewardVideoSequence::_softNotificationTrigger);
}

void QuestRewardVideoSequence::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popupSystem, _productPacks, _softNotifications);
}

Engine::Routine QuestRewardVideoSequence::Display(Engine::AssetRef<Core::ProductPack> pack)
{
    const auto instance = _productPacks->GetInstance(pack);
    const auto args = std::make_shared<QuestAdvertisementRewardsPopup::Args>();
    args->Add(*instance);
    // The displayed counts wait until the rewards are taken. The lambda holds its own reference to
    // the instance.
    args->RewardsTakenCallback = Engine::Handler<>(*this, [instance] { instance->ShowCounts(); });
    // Given before the first wait, so the pack is already the player's if the routine ends while a
    // popup is open.
    instance->GiveForFree();
    co_await _popupSystem->HideAndWaitUntilHidden(_questPopup);
    co_await _popupSystem->ShowPopupWaitUntilHidden(_questAdvertisementRewardsPopup, args);
    co_await _softNotifications->RequestAuthorization(_softNotificationTrigger);
}

}
