#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Match3 {
class LevelCompletionSystem;
}

namespace Morvane::Game {

/// Asks whether the player really wants to leave the level. It goes by itself when the level is won meanwhile.
class QuitPopup final : public Core::Popup {
public:
    struct Args : Popup::Args {
        /// Comes before the popup begins to close.
        Engine::Handler<bool> QuitAcceptCallback;
    };

    static void Describe(Engine::TypeBuilder<QuitPopup>& type);

    /// Only the first answer counts.
    void RaiseQuitAcceptCallback(bool isAccepted);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnEnabled() override;
    void Close() { Hide(); }

    Engine::Ref<Match3::LevelCompletionSystem> _levelCompletionSystem;
    Engine::Handler<bool> _answered;
};

}
