#pragma once

#include "core/presentation/popups/Popup.h"

#include <string>

namespace Morvane::Core {
class ProductPack;
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Engine {
class Button;
class TextLabel;
}

namespace Morvane::Game {

class AdsManager;
class PurchasedRewardsFlight;
class RewardedVideoButton;

/// Sells one pack, for something that the player owns, in the store, or for watching a video. It closes when the pack
/// has been given and has flown to its counters.
class ProductPackOfferPopup : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<ProductPackOfferPopup>& type);

    /// Who can't pay is offered what he lacks.
    void Buy();
    /// The pack has been paid in the store.
    void OnPurchaseComplete(std::string productId);
    void ShowRewardVideo();

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    Engine::Routine OnHidingRoutine() override;
    void OnShown() override;
    void OnHidden() override;

    void Offer(Core::ProductPackInstance& pack);
    const Engine::Ref<Core::ProductPackInstance>& GetOffered() const { return _pack; }
    /// Bought, or refused by a derived popup: no other answer counts.
    bool IsDecided() const { return _isDecided; }
    void Decide() { _isDecided = true; }

    const Engine::AssetRef<Core::ProductPack>& GetRewardedProductPack() const { return _rewardedProductPack; }
    bool IsVideoAvailable() const;
    void ShowVideoButton(bool isShown) const;

private:
    void EndOffer();
    void OnGiven();
    Engine::Routine PresentAndHide();
    void ShowWhetherItCanBePaid();
    void OnVideoEnded(bool isViewed);

    Engine::AssetRef<Core::ProductPack> _productPack; ///< none when a derived popup is told its pack
    std::string _priceFormat = "{0}";
    Engine::Ref<Engine::TextLabel> _priceText;
    Engine::Ref<Engine::Button> _buyButton; ///< pale while nothing would come of a click
    Engine::Ref<PurchasedRewardsFlight> _rewardsFlight; ///< none when the counters are to follow at once
    Engine::AssetRef<Core::ProductPack> _rewardedProductPack; ///< what a video brings
    Engine::Ref<RewardedVideoButton> _rewardedVideoButton; ///< none when the pack can't be had so
    std::string _rewardedPlacementName;

    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;
    Engine::Ref<AdsManager> _adsManager;
    Engine::Ref<Core::ProductPackInstance> _pack;
    bool _isDecided = false;
    bool _isPresenting = false; ///< what was bought is on its way
};

}
