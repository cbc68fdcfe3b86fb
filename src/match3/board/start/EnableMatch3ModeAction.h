#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/SceneObject.h"
#include "engine/fsm/FsmStep.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {

/// Lets the player play: switches on the board's inputs and its controls mode, for the rest of the level.
class EnableMatch3ModeAction final : public Engine::FsmStep, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<EnableMatch3ModeAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { _mode.Release(); }
    void OnEnter() override { FinishAfter(Enable()); }

    Engine::Routine Enable();

    Core::GameControlsModeRef _modeToActivate;
    Core::GameControlRef _activationControl; ///< the step waits until it is locked; none: it does not wait
    std::vector<Engine::Ref<Engine::SceneObject>> _objectsToActivate;
    float _delay = 1;

    Engine::Ref<Core::GameControlsSystem> _controlsSystem;
    Core::Token _mode;
};

}
