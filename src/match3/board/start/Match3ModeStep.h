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

/// Base of steps after which something more of the level can be used: objects and a controls mode, on until its end.
class Match3ModeStep : public Engine::FsmStep, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<Match3ModeStep>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    /// What comes before.
    virtual Engine::Routine Prepare() = 0;

    void Dispose() override { _mode.Release(); }
    void OnEnter() override { FinishAfter(Enable()); }

    Engine::Routine Enable();

    Core::GameControlsModeRef _modeToActivate; ///< none: the controls stay as they are
    Core::GameControlRef _activationControl; ///< the step waits until it is locked; none: it does not wait
    std::vector<Engine::Ref<Engine::SceneObject>> _objectsToActivate;

    Engine::Ref<Core::GameControlsSystem> _controlsSystem;
    Core::Token _mode;
};

}
