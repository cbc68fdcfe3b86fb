#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"

namespace Morvane::Core {
class LoadingSequenceMeta;
class PopupSystem;
}

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Match3 {
class ILevelCompletionRule;
class LevelCompletionSystem;
class LevelFailureSystem;
class LevelStartNotifier;
}

namespace Morvane::Game {

/// Leads out of the level: at once before the first move, afterwards only when the player accepts the loss. Who closes
/// the window in the middle of the level is asked the same once. While the last piece is on its way to its goal, the
/// window stays until the win counts, or until it is closed again.
class ExitButtonController final : public Core::BaseBehaviour,
                                   public Core::IInjectable,
                                   public Core::IResourcePreloader {
public:
    static void Describe(Engine::TypeBuilder<ExitButtonController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    Core::AsyncProcess Preload() override;

    bool IsBeingWon() const;
    /// Not while the player is being asked, nor while the level is being won.
    bool CanBeLeft() const;
    void OnButtonClicked();
    void OnWindowClosing(bool& isAsked);
    Engine::Routine CloseOnceWon();
    void Ask(Engine::Handler<> leave);
    void OnAnswered(bool isAccepted) { _isQuitAccepted = isAccepted; }
    void OnQuitPopupClosing();

    Engine::Ref<Engine::Button> _button;
    Core::SceneReferenceRef _quitPopup;

    Engine::Ref<Match3::LevelStartNotifier> _levelStartNotifier;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Match3::ILevelCompletionRule> _levelCompletionRule;
    Engine::Ref<Match3::LevelCompletionSystem> _levelCompletionSystem;
    Engine::Ref<Match3::LevelFailureSystem> _levelFailureSystem;
    Engine::Ref<Core::LoadingSequenceMeta> _loadingSequenceMeta;
    Engine::RoutineHandle _closing;
    Engine::Handler<> _leave; ///< when the player accepts
    bool _isQuitAccepted = false;
    bool _canButtonBeClicked = true; ///< not while the popup is open
};

}
