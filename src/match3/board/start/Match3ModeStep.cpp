/*
 * Runs the sequence shared by the steps that derive from it: wait for the activation control, do
 * the derived step's own part, then switch on objects and mode. The step finishes after all of
 * this.
 */
#include "match3/board/start/Match3ModeStep.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

void Match3ModeStep::Describe(Engine::TypeBuilder<Match3ModeStep>& type)
{
    type.Field("ModeToActivate", &Match3ModeStep::_modeToActivate)
        .Field("ActivationControl", &Match3ModeStep::_activationControl)
        .Field("ObjectsToActivate", &Match3ModeStep::_objectsToActivate);
}

void Match3ModeStep::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_controlsSystem); }

Engine::Routine Match3ModeStep::Enable()
{
    co_await Engine::Until([this] {
        // Without a control the condition holds at the first check.
        return !_activationControl ||
            _controlsSystem->IsControlInState(_activationControl, Core::GameControl::State::Locked);
    });
    co_await Prepare();
    for (const auto& object : _objectsToActivate)
        object->SetActive(true);
    // The token is kept beyond the end of the step, since only Dispose releases it.
    if (_modeToActivate)
        _mode = _controlsSystem->EnableMode(_modeToActivate);
}

}
