#pragma once

#include "game/ui/level/ProductPackOfferPopup.h"

namespace Morvane::Engine {
class Image;
}

namespace Morvane::Game {

/// Offers a player without moves some more of them. Closed without a choice, it can be opened again.
class OutOfMovesPopup final : public ProductPackOfferPopup {
public:
    struct Args : Popup::Args {
        Engine::Ref<Core::ProductPackInstance> ProductPackInstance;
        /// Once the popup has gone: whether the offer was bought.
        Engine::Handler<bool> PurchaseResultCallback;
    };

    static void Describe(Engine::TypeBuilder<OutOfMovesPopup>& type);

    void GiveUp();

private:
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnHidden() override;

    Engine::Ref<Engine::Image> _boosterIcon; ///< there when the offer has a booster

    Engine::Handler<bool> _result;
    bool _hasGivenUp = false;
};

}
