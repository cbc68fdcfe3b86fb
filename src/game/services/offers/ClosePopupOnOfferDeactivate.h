/*
 * Joins a popup to one offer that is chosen in content, and keeps both at hand for the handler of
 * the offer's changes.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "game/services/offers/OffersManager.h"

namespace Morvane::Core {
class Popup;
}

namespace Morvane::Game {

/// Closes the popup of an offer when that ends.
class ClosePopupOnOfferDeactivate final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ClosePopupOnOfferDeactivate>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnActivityChanged();

    Engine::AssetRef<Offer> _offer;

    Engine::Ref<Core::Popup> _popup;
    // Found through _offer during injection and empty until then, so Init must not run earlier.
    Engine::Ref<OfferInstance> _offerInstance;
};

}
