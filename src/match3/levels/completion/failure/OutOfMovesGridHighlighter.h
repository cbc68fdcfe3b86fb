/*
 * Declares the board view as a behaviour whose visible state lies in a single token. Show and the
 * close button start the routines for appearing and disappearing, which share one more routine for
 * playing an animation to its end. The button and the controls mode are described to the type
 * builder, the rest comes from injection and Init.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/Routine.h"

namespace Morvane::Core {
class GameControlsContext;
class GameControlsSystem;
class SimpleAnimation;
enum class SimpleAnimationType;
}

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Match3 {

class LevelFailureHandler;

/// Lets a player without moves look at the board before he decides about the offer.
class OutOfMovesGridHighlighter final : public Core::BaseBehaviour,
                                        public Core::IInjectable,
                                        public Core::IInitable,
                                        public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<OutOfMovesGridHighlighter>& type);

    void Show();
    // True from the call of Show until the hiding animation has ended, so it covers both
    // animations.
    bool IsShown() const { return bool(_mode); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void OnCloseButtonClicked();
    Engine::Routine Appear();
    Engine::Routine Disappear();
    Engine::Routine Play(Core::SimpleAnimationType type);

    Engine::Ref<Engine::Button> _closeButton;
    Core::GameControlsModeRef _controlsMode;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<LevelFailureHandler> _levelFailureHandler;
    Engine::Ref<Core::GameControlsContext> _controlsContext;
    // May be null; the view then appears and disappears without a wait.
    Engine::Ref<Core::SimpleAnimation> _animation;
    // Held while the controls mode is wanted; assigning an empty token gives it up.
    Core::Token _mode;
};

}
