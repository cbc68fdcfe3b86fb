#pragma once

#include "core/app/scenes/SceneReference.h"
#include "game/services/offers/Offer.h"

namespace Morvane::Core {
class ProductPack;
}

namespace Morvane::Game {

/// Sells a pack, once, in a popup of its own.
class PopupOffer final : public Offer {
public:
    static void Describe(Engine::TypeBuilder<PopupOffer>& type);

    const Engine::AssetRef<Core::ProductPack>& GetProductPack() const { return _productPack; }
    const Core::SceneReferenceRef& GetPopup() const { return _popup; }

    std::shared_ptr<OfferInstance> CreateInstance(Core::Instantiator& instantiator) override;

private:
    Engine::AssetRef<Core::ProductPack> _productPack;
    Core::SceneReferenceRef _popup;
};

}
