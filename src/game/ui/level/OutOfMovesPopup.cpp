/*
 * Offers more moves after a loss, building on the purchase flow of the base popup. Initialize
 * picks the pack, the base sells or gives it, and GiveUp records a refusal. The outcome is held
 * back until OnHidden, which activates what was bought and then reports to the handler from the
 * arguments.
 */
#include "game/ui/level/OutOfMovesPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/ProductPack.h"
#include "core/state/items/ProductPackInstance.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"
#include "match3/rewards/OutOfMovesMatch3RewardProducer.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(OutOfMovesPopup);

void OutOfMovesPopup::Describe(Engine::TypeBuilder<OutOfMovesPopup>& type)
{
    type.Base<ProductPackOfferPopup>()
        .Field("_purchaseButton", &OutOfMovesPopup::_purchaseButton)
        .Operation("GiveUp", &OutOfMovesPopup::GiveUp);
}

void OutOfMovesPopup::InjectDependencies(Core::DependencyContainer& container)
{
    ProductPackOfferPopup::InjectDependencies(container);
    container.Resolve(_levelFailureHandler, _boosterProducer, _packs);
}

void OutOfMovesPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    ProductPackOfferPopup::Initialize(popupArgs);
    const auto args = std::dynamic_pointer_cast<Args>(popupArgs);
    if (!args || !args->ProductPackInstance)
        return;
    _result = args->PurchaseResultCallback;
    // With no tries counted and a video ready, the rewarded pack replaces the one from the
    // arguments and the purchase button goes. From a count of 1 on, the pack from the arguments is
    // offered.
    const bool isForVideo = _levelFailureHandler->GetTriesCount() == 0 && IsVideoAvailable();
    Offer(isForVideo ? *_packs->GetInstance(GetRewardedProductPack()) : *args->ProductPackInstance);
    _purchaseButton->SetActive(!isForVideo);
    ShowVideoButton(isForVideo);
}

void OutOfMovesPopup::GiveUp()
{
    if (IsDecided())
        return;
    // Once decided, a later Buy returns without doing anything.
    Decide();
    _hasGivenUp = true;
    Hide();
}

std::optional<Core::PurchaseDecision> OutOfMovesPopup::GetDecision() const
{
    if (!IsDecided())
        return {};
    return _hasGivenUp ? Core::PurchaseDecision::Close : Core::PurchaseDecision::Purchase;
}

void OutOfMovesPopup::OnHidden()
{
    // Read before the base call, which takes the popup's own scene away. When the level itself is
    // closing, no booster is activated and no result reported.
    const bool isLevelClosing = IsDisposing();
    ProductPackOfferPopup::OnHidden(); // its own scene goes here
    if (!IsDecided() || isLevelClosing)
        return;
    if (!_hasGivenUp && GetOffered())
        _boosterProducer->Activate(*GetOffered());
    // The booster is activated first, so the receiver of the result finds it already applied.
    std::exchange(_result, {})(!_hasGivenUp);
}

}
