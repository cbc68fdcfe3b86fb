/*
 * Watches one configured offer and hides the popup around it once a change leaves that offer
 * inactive. The offer's instance is looked up during injection, which has to come before Init,
 * where the handler is added.
 */
#include "game/services/offers/ClosePopupOnOfferDeactivate.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "core/state/variables/DataVariable.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ClosePopupOnOfferDeactivate);

void ClosePopupOnOfferDeactivate::Describe(Engine::TypeBuilder<ClosePopupOnOfferDeactivate>& type)
{
    type.Field("_offer", &ClosePopupOnOfferDeactivate::_offer);
}

void ClosePopupOnOfferDeactivate::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popup);
    _offerInstance = container.Resolve<OffersManager>()->GetOfferInstance(_offer);
}

void ClosePopupOnOfferDeactivate::Init()
{
    _offerInstance->GetOfferActivityChanged().Add(this, &ClosePopupOnOfferDeactivate::OnActivityChanged);
}

void ClosePopupOnOfferDeactivate::OnActivityChanged()
{
    // The event does not say which way the activity changed, so the instance is asked; a change to
    // active leaves the popup open.
    if (!_offerInstance->IsActive())
        _popup->Hide();
}

}
