/*
 * Ties a controls mode to an animation through a single token, which both event handlers and
 * disabling work on.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/presentation/animation/SimpleAnimation.h"

namespace Morvane::Core {

class GameControlsSystem;

/// Locks or unlocks parts of the game while an animation plays.
class SimpleAnimationGameControlsModeController final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SimpleAnimationGameControlsModeController>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    // The type doesn't matter: whichever animation starts, the same mode is enabled.
    void OnAnimationStarted(SimpleAnimationType);
    void OnAnimationStopped() { _enabledMode.Release(); }

    // Must be set, since enabling uses it unchecked.
    Engine::Ref<SimpleAnimation> _animation;
    GameControlsModeRef _mode;

    Engine::Ref<GameControlsSystem> _controlsSystem;
    // Filled while this object holds the mode, and empty otherwise.
    Token _enabledMode;
};

}
