#pragma once

#include "core/state/items/PurchaseDecision.h"
#include "game/ui/level/ProductPackOfferPopup.h"

#include <optional>
#include <string>

namespace Morvane::Match3 {
class LevelFailureHandler;
class OutOfMovesMatch3RewardProducer;
}

namespace Morvane::Game {

/// Offers a player without moves some more of them: the first time for a video, if there is one. Closed without a
/// choice, it can be opened again.
class OutOfMovesPopup final : public ProductPackOfferPopup {
public:
    struct Args : Popup::Args {
        Engine::Ref<Core::ProductPackInstance> ProductPackInstance;
        /// Once the popup has gone: whether the offer was bought.
        Engine::Handler<bool> PurchaseResultCallback;
    };

    static void Describe(Engine::TypeBuilder<OutOfMovesPopup>& type);

    void GiveUp();

    /// None when it was closed without one.
    std::optional<Core::PurchaseDecision> GetDecision() const;
    using ProductPackOfferPopup::GetOffered;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnHidden() override;

    Engine::Ref<Engine::SceneObject> _purchaseButton; ///< the one for the video stands in its place

    Engine::Ref<Match3::LevelFailureHandler> _levelFailureHandler;
    Engine::Ref<Match3::OutOfMovesMatch3RewardProducer> _boosterProducer;
    Engine::Ref<Core::ProductPackInstanceContainer> _packs;
    Engine::Handler<bool> _result;
    bool _hasGivenUp = false;
};

}
