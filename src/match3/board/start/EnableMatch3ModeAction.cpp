#include "match3/board/start/EnableMatch3ModeAction.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(EnableMatch3ModeAction);

void EnableMatch3ModeAction::Describe(Engine::TypeBuilder<EnableMatch3ModeAction>& type)
{
    type.Field("ModeToActivate", &EnableMatch3ModeAction::_modeToActivate)
        .Field("ActivationControl", &EnableMatch3ModeAction::_activationControl)
        .Field("ObjectsToActivate", &EnableMatch3ModeAction::_objectsToActivate)
        .Field("Delay", &EnableMatch3ModeAction::_delay);
}

void EnableMatch3ModeAction::InjectDependencies(Core::DependencyContainer& container)
{
    _controlsSystem = container.Resolve<Core::GameControlsSystem>();
}

Engine::Routine EnableMatch3ModeAction::Enable()
{
    co_await Engine::Until([this] {
        return !_activationControl ||
            _controlsSystem->IsControlInState(_activationControl, Core::GameControl::State::Locked);
    });
    co_await Engine::Seconds(_delay);
    for (const auto& object : _objectsToActivate)
        object->SetActive(true);
    _mode = _controlsSystem->EnableMode(_modeToActivate);
}

}
