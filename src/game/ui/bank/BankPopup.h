#pragma once

#include "core/presentation/popups/Popup.h"
#include "engine/Routine.h"
#include "game/ui/bank/BankPacksConfigurator.h"

#include <string>

namespace Morvane::Core {
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Engine {
class Animator;
class ScrollView;
}

namespace Morvane::Game {

class PurchasedRewardsFlight;

/// The shop. Whatever button of a pack says that it was bought, the player is given that pack here.
class BankPopup final : public Core::Popup {
public:
    using Content = Engine::AssetRef<BankContentConfig>;
    using Layout = Engine::AssetRef<BankLayoutConfig>;

    /// The popup's own are taken for what is missing.
    struct Args : Popup::Args {
        BankPopup::Content Content;
        BankPopup::Layout Layout;
    };

    static void Describe(Engine::TypeBuilder<BankPopup>& type);

    /// The present ones stay for what is missing.
    void ShowPacks(Content content, Layout layout);
    /// The same packs anew, once the popup has come to rest.
    void StartResetPack();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnShowing() override;

    void Configure(Content content, Layout layout);
    void ListenToButtons();
    void OnPurchaseComplete(const std::string& id);
    /// False when the price can't be paid after all.
    bool Give(Core::ProductPackInstance& pack) const;
    Engine::Routine PresentPurchase(BankPacksConfigurator::Pack pack, Engine::Ref<Engine::SceneObject> view);
    Engine::Routine ScrollInto(Engine::Vector2 range);

    Content _defaultContentConfig;
    Layout _defaultLayoutConfig;
    Engine::Ref<Engine::ScrollView> _scroll;
    float _scrollSpeedOnPurchase = 0.1f; ///< of its whole way, in a second
    float _beforeHideDelay = 0.3f;
    Engine::Ref<PurchasedRewardsFlight> _rewardsFlight;
    Engine::Ref<Engine::SceneObject> _moreButton;
    /// Stands in place of the packs while rewards fly to it that have no counter here.
    Engine::Ref<Engine::Animator> _fakePlayButton;
    std::string _activeParamName = "IsActive";
    std::string _shownStateName = "Shown";
    std::string _hiddenStateName = "Hidden";

    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;

    Content _currentContentConfig;
    Layout _currentLayoutConfig;
    std::shared_ptr<BankPacksConfigurator> _configurator;
    Engine::RoutineHandle _purchase;
    bool _isResetting = false;
};

}
