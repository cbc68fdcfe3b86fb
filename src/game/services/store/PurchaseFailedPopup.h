/*
 * Carries a StoreFailureReason from the Args into a popup that holds a label, the localization
 * system and a map from reasons to text ids. An opener that sets no reason passes Unknown.
 */
#pragma once

#include "core/presentation/popups/Popup.h"
#include "core/util/KeyValueList.h"
#include "game/services/store/IStore.h"

namespace Morvane::Core {
class LocalizationSystem;
}

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

/// Tells why nothing was bought.
class PurchaseFailedPopup final : public Core::Popup {
public:
    struct Args : Popup::Args {
        StoreFailureReason Reason = StoreFailureReason::Unknown;
    };

    static void Describe(Engine::TypeBuilder<PurchaseFailedPopup>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnShowing() override;

    Engine::Ref<Engine::TextLabel> _reasonText; ///< keeps its own text for other reasons
    Core::KeyValueList<StoreFailureReason, std::string> _reasonTextMap; ///< ids of texts

    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
    // Starts at the same value as Args::Reason, so the field is defined even before Initialize has
    // run.
    StoreFailureReason _reason = StoreFailureReason::Unknown;
};

}
