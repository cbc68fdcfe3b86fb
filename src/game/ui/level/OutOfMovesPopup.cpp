#include "game/ui/level/OutOfMovesPopup.h"

#include "core/state/items/ProductPackInstance.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Image.h"
#include "match3/specials/boosters/LevelFailureBoosterReward.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(OutOfMovesPopup);

void OutOfMovesPopup::Describe(Engine::TypeBuilder<OutOfMovesPopup>& type)
{
    type.Base<ProductPackOfferPopup>()
        .Field("_boosterIcon", &OutOfMovesPopup::_boosterIcon)
        .Operation("GiveUp", &OutOfMovesPopup::GiveUp);
}

void OutOfMovesPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    ProductPackOfferPopup::Initialize(popupArgs);
    const auto args = std::dynamic_pointer_cast<Args>(popupArgs);
    if (!args || !args->ProductPackInstance)
        return;
    _result = args->PurchaseResultCallback;
    Offer(*args->ProductPackInstance);
    for (const auto& reward : args->ProductPackInstance->GetRewards())
        if (const auto* booster = dynamic_cast<const Match3::LevelFailureBoosterRewardInstance*>(reward.Get())) {
            _boosterIcon->SetPicture(booster->GetItem()->GetIcon());
            _boosterIcon->GetObject().SetActive(true);
        }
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
    if (IsDecided() && !isLevelClosing)
        std::exchange(_result, {})(!_hasGivenUp);
}

}
