#pragma once

#include "core/app/scenes/SceneReference.h"
#include "core/presentation/popups/Popup.h"
#include "core/state/items/ProductPackInstance.h"

namespace Morvane::Core {

class ProductPackInstanceContainer;

/// Offers boosters to a player who has none left. The counters on the screen follow at once.
class NotEnoughBoosterPopup final : public Popup {
public:
    struct Args : Popup::Args {
        Engine::AssetRef<Core::ProductPack> ProductPack;
        SceneReferenceRef ShowPopupOnClosed; ///< may be none
        std::shared_ptr<Popup::Args> ArgsOnClosed; ///< for that popup
    };

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnHidden() override;

    void OnGiven(ProductPackInstance& pack) { pack.ShowCounts(); }

    Engine::Ref<ProductPackInstanceContainer> _productPackInstanceContainer;
    std::shared_ptr<Args> _args;
};

}
