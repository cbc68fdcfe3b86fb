#include "game/ui/quests/QuestRewardVideoItem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "engine/TypeBuilder.h"
#include "game/services/adverts/AdsManager.h"
#include "game/services/adverts/RewardsContainingRewardedVideoButton.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestRewardVideoItem);

void QuestRewardVideoItem::Describe(Engine::TypeBuilder<QuestRewardVideoItem>& type)
{
    type.Field("_button", &QuestRewardVideoItem::_button)
        .Field("_rewardedPlacementName", &QuestRewardVideoItem::_rewardedPlacementName)
        .Operation("ShowRewardVideo", &QuestRewardVideoItem::ShowRewardVideo);
}

void QuestRewardVideoItem::InjectDependencies(Core::DependencyContainer& container)
{
    _popup = container.Resolve<Core::Popup>();
    _adsManager = container.Resolve<AdsManager>();
}

void QuestRewardVideoItem::Init()
{
    _popup->Shown.Add(this, &QuestRewardVideoItem::OnPopupShown);
    _popup->Hiding.Add(this, &QuestRewardVideoItem::OnPopupHiding);
}

void QuestRewardVideoItem::OnPopupShown(Core::Popup&)
{
    if (!_adsManager->IsRewardedAvailable(_rewardedPlacementName))
        return;
    _button->GetObject().SetActive(true);
    _button->Initialize();
    _button->Show();
}

/// What is still flying is counted now.
void QuestRewardVideoItem::OnPopupHiding(Core::Popup&) { _button->CompleteRewardsConsume(); }

void QuestRewardVideoItem::ShowRewardVideo()
{
    _popup->LockInput();
    _adsManager->ShowRewarded(_rewardedPlacementName, _button->GetRewardVideoProductPack(),
        { this, &QuestRewardVideoItem::GetRewardFromVideoAd });
}

void QuestRewardVideoItem::GetRewardFromVideoAd(bool isViewed)
{
    _popup->UnlockInput();
    if (isViewed)
        _button->ConsumeRewards();
}

}
