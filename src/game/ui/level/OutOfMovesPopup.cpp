#include "game/ui/level/OutOfMovesPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/ProductPack.h"
#include "core/state/items/ProductPackInstance.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Image.h"
#include "game/services/adverts/AdsManager.h"
#include "game/services/adverts/RewardedVideoButton.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"
#include "match3/levels/rewards/OutOfMovesMatch3RewardProducer.h"
#include "match3/specials/boosters/LevelFailureBoosterReward.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(OutOfMovesPopup);

void OutOfMovesPopup::Describe(Engine::TypeBuilder<OutOfMovesPopup>& type)
{
    type.Base<ProductPackOfferPopup>()
        .Field("_rewardedProductPack", &OutOfMovesPopup::_rewardedProductPack)
        .Field("_purchaseButton", &OutOfMovesPopup::_purchaseButton)
        .Field("_rewardedVideoButton", &OutOfMovesPopup::_rewardedVideoButton)
        .Field("_rewardedPlacementName", &OutOfMovesPopup::_rewardedPlacementName)
        .Field("_boosterIcon", &OutOfMovesPopup::_boosterIcon)
        .Operation("GiveUp", &OutOfMovesPopup::GiveUp)
        .Operation("ShowRewardVideo", &OutOfMovesPopup::ShowRewardVideo);
}

void OutOfMovesPopup::InjectDependencies(Core::DependencyContainer& container)
{
    ProductPackOfferPopup::InjectDependencies(container);
    _adsManager = container.Resolve<AdsManager>();
    _levelFailureHandler = container.Resolve<Match3::LevelFailureHandler>();
    _boosterProducer = container.Resolve<Match3::OutOfMovesMatch3RewardProducer>();
    _packs = container.Resolve<Core::ProductPackInstanceContainer>();
}

void OutOfMovesPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    ProductPackOfferPopup::Initialize(popupArgs);
    const auto args = std::dynamic_pointer_cast<Args>(popupArgs);
    if (!args || !args->ProductPackInstance)
        return;
    _result = args->PurchaseResultCallback;
    const bool isForVideo = IsVideoAvailable();
    Offer(isForVideo ? *_packs->GetInstance(_rewardedProductPack) : *args->ProductPackInstance);
    _purchaseButton->SetActive(!isForVideo);
    _rewardedVideoButton->GetObject().SetActive(isForVideo);
    ShowBoosters();
}

bool OutOfMovesPopup::IsVideoAvailable() const
{
    return _rewardedProductPack && _levelFailureHandler->GetTriesCount() == 0 &&
        _adsManager->IsRewardedAvailable(_rewardedPlacementName);
}

void OutOfMovesPopup::ShowBoosters()
{
    for (const auto& reward : GetOffered()->GetRewards())
        if (const auto* booster = dynamic_cast<const Match3::LevelFailureBoosterRewardInstance*>(reward.Get())) {
            _boosterIcon->SetPicture(booster->GetItem()->GetIcon());
            _boosterIcon->GetObject().SetActive(true);
        }
}

void OutOfMovesPopup::OnShown()
{
    ProductPackOfferPopup::OnShown();
    if (_rewardedVideoButton->IsActiveAndEnabled())
        _rewardedVideoButton->Show();
}

void OutOfMovesPopup::ShowRewardVideo()
{
    LockInput();
    _adsManager->ShowRewarded(
        _rewardedPlacementName, _rewardedProductPack, { this, &OutOfMovesPopup::GetRewardFromVideoAd });
}

void OutOfMovesPopup::GetRewardFromVideoAd(bool isViewed)
{
    UnlockInput();
    if (isViewed)
        GetOffered()->GiveForFree();
}

void OutOfMovesPopup::GiveUp()
{
    if (IsDecided())
        return;
    Decide();
    _hasGivenUp = true;
    Hide();
}

void OutOfMovesPopup::OnHidden()
{
    const bool isLevelClosing = IsDisposing();
    ProductPackOfferPopup::OnHidden(); // its own scene goes here
    if (!IsDecided() || isLevelClosing)
        return;
    if (!_hasGivenUp && GetOffered())
        _boosterProducer->Activate(*GetOffered());
    std::exchange(_result, {})(!_hasGivenUp);
}

}
