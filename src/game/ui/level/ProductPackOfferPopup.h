#pragma once

#include "core/presentation/popups/Popup.h"

#include <string>

namespace Morvane::Core {
class CountedItem;
class CountedItemInstanceContainer;
class ProductPack;
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Engine {
class Button;
class TextLabel;
}

namespace Morvane::Game {

/// Sells one pack for something that the player owns, and closes when it has been given.
class ProductPackOfferPopup : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<ProductPackOfferPopup>& type);

    /// Who can't pay is offered what he lacks.
    void Buy();

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnHidden() override;

    void Offer(Core::ProductPackInstance& pack);
    const Engine::Ref<Core::ProductPackInstance>& GetOffered() const { return _pack; }
    /// Bought, or refused by a derived popup: no other answer counts.
    bool IsDecided() const { return _isDecided; }
    void Decide() { _isDecided = true; }

private:
    void OnPurchased(Core::ProductPackInstance&) { Decide(); }
    void OnGiven(Core::ProductPackInstance& pack);
    void ShowCount(const Engine::AssetRef<Core::CountedItem>& item);
    void ShowWhetherItCanBePaid();

    Engine::AssetRef<Core::ProductPack> _productPack; ///< none when a derived popup is told its pack
    std::string _priceFormat = "{0}";
    Engine::Ref<Engine::TextLabel> _priceText;
    Engine::Ref<Engine::Button> _buyButton; ///< pale while nothing would come of a click

    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
    Engine::Ref<Core::ProductPackInstance> _pack;
    bool _isDecided = false;
};

}
