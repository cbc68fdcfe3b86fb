#pragma once

#include "game/services/offers/OfferInstance.h"

namespace Morvane::Core {
class PopupSystem;
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

class PopupOffer;

/// Ends for good when the player has got its pack, wherever from.
class PopupOfferInstance final : public OfferInstance {
public:
    explicit PopupOfferInstance(PopupOffer& offer);

    bool IsEligible() const override { return !_isOfferUsed && OfferInstance::IsEligible(); }
    bool HasEnded() const override { return _isOfferUsed || OfferInstance::HasEnded(); }
    /// Nobody is offered what he has no room for, such as lives when he has them all again.
    bool CanPromote() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    Engine::Routine Present() override;
    void OnGiven();

    const Engine::Ref<PopupOffer> _asset;
    bool _isOfferUsed = false;

    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;
    Engine::Ref<Core::PopupSystem> _popupSystem;
};

}
