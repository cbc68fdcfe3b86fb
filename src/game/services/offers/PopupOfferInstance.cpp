#include "game/services/offers/PopupOfferInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "game/services/offers/PopupOffer.h"

namespace Morvane::Game {

PopupOfferInstance::PopupOfferInstance(PopupOffer& offer)
    : OfferInstance(offer)
    , _asset(offer)
{
}

void PopupOfferInstance::InjectDependencies(Core::DependencyContainer& container)
{
    OfferInstance::InjectDependencies(container);
    container.Resolve(_productPackInstanceContainer, _popupSystem);
}

void PopupOfferInstance::Init()
{
    OfferInstance::Init();
    _productPackInstanceContainer->GetInstance(_asset->GetProductPack())->Given.Add(this, &PopupOfferInstance::OnGiven);
}

void PopupOfferInstance::Sync(Core::State& state)
{
    OfferInstance::Sync(state);
    state.Sync("IsOfferUsed", _isOfferUsed);
}

bool PopupOfferInstance::CanPromote() const
{
    return OfferInstance::CanPromote() &&
        _productPackInstanceContainer->GetInstance(_asset->GetProductPack())->CanBeReceived();
}

Engine::Routine PopupOfferInstance::Present() { return _popupSystem->ShowPopupWaitUntilHidden(_asset->GetPopup()); }

void PopupOfferInstance::OnGiven()
{
    _isOfferUsed = true;
    Used.Raise();
}

}
