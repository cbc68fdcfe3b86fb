/*
 * Checks, takes or reserves the price's count from the item instance that Init looks up, so the
 * dependencies have to be injected before that.
 */
#include "core/state/items/PriceInstance.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Log.h"

namespace Morvane::Core {

void PriceInstance::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_countedItemInstanceContainer, _instantiator);
}

void PriceInstance::Init() { _countedItemInstance = _countedItemInstanceContainer->GetInstance(_price->GetItem()); }

bool PriceInstance::CanBePayed() const { return _countedItemInstance->IsSpendingPossible(_price->GetCount()); }

void PriceInstance::Pay()
{
    if (_countedItemInstance->TrySpend(_price->GetCount()))
        Payed.Raise();
    else
        PaymentFailed.Raise();
}

Token PriceInstance::Reserve() { return _countedItemInstance->Reserve(_price->GetCount()); }

void PriceInstance::ShowFallbackOffer(Engine::Handler<> onFinish)
{
    const auto& controller = _price->GetFallbackOfferController();
    if (!controller) {
        Engine::Log::Error("The price has no offer for players who can't pay", _price.Get());
        // The caller hears of the end even without an offer, so whatever waits for it goes on.
        if (onFinish)
            onFinish();
        return;
    }
    // Held by a member, so the offer outlives this call; the next one shown takes its place.
    _offer = controller->CreateInstance(*_instantiator);
    _offer->ShowOffer(std::move(onFinish));
}

}
