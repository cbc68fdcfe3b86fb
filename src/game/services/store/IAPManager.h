#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/ISynchronizable.h"
#include "core/util/KeyValueList.h"
#include "engine/DateTime.h"
#include "engine/Ref.h"
#include "engine/Routine.h"
#include "game/services/store/IStore.h"

#include <optional>
#include <string>
#include <vector>

namespace Morvane::Core {
class PopupSystem;
class ProductPack;
class ProductPackInstanceContainer;
class SaveGroup;
class SaveManager;
class SimpleAnimation;
}

namespace Morvane::Game {

/// Buys one product at a time for real money, and tells the player how it went. What a product brings is given by
/// whoever asked for it. When he can't any more, or nobody asked, the player gets it from here: a paid product is saved
/// as owed until he has it.
class IAPManager final : public Core::BaseBehaviour,
                         public Core::IInjectable,
                         public Core::IInitable,
                         public Core::ISynchronizable {
public:
    using Success = Engine::Handler<const std::string&>;
    using Failure = Engine::Handler<const std::string&, StoreFailureReason>;

    static void Describe(Engine::TypeBuilder<IAPManager>& type);

    /// Each answer comes when its popup has been closed.
    void Purchase(std::string productId, Success onSuccess, Failure onFailure);

private:
    enum class PurchasingStatus { None = 0, InProgress = 1, Fail = 2, Success = 3 };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    void OnOpened();
    void OnOpeningFailed(const std::string& reason);
    void OnPurchased(const std::string& productId);
    void OnPurchaseFailed(const std::string& productId, StoreFailureReason reason);
    bool IsInProgress(const std::string& productId) const;

    Engine::Routine PurchaseRoutine(Success onSuccess, Failure onFailure);
    Engine::Routine AskStore();

    void GiveOwed();
    void Give(const std::string& productId);
    void Settle(const std::string& productId);
    void Save();

    Engine::Ref<Core::SimpleAnimation> _purchasingScreen;
    Core::SceneReferenceRef _successPurchasePopup;
    Core::SceneReferenceRef _failPurchasePopup;
    Engine::TimeSpan _longestPurchase = Engine::TimeSpan::FromMinutes(10);
    Core::KeyValueList<std::string, Engine::AssetRef<Core::ProductPack>> _products; ///< what each brings

    Engine::Ref<IStore> _store;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::SaveManager> _saveManager;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;

    PurchasingStatus _purchasingStatus = PurchasingStatus::None;
    std::string _productId; ///< that is being bought
    StoreFailureReason _lastFailReason = StoreFailureReason::Unknown;
    std::vector<std::string> _owed; ///< paid, but not given yet
};

}
