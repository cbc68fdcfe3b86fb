/*
 * Connects a component to the state of the control named in its content: Describe makes the field
 * known, InjectDependencies finds the system and Init subscribes.
 */
#include "core/app/controls/BaseGameControlWatcher.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

void BaseGameControlWatcher::Describe(Engine::TypeBuilder<BaseGameControlWatcher>& type)
{
    type.Field("_gameControl", &BaseGameControlWatcher::_gameControl);
}

GameControl::State BaseGameControlWatcher::GetCurrentState() const
{
    return _gameControlsSystem->GetControlState(_gameControl);
}

void BaseGameControlWatcher::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem);
}

// Needs InjectDependencies to have run, since it uses the system without a check.
void BaseGameControlWatcher::Init()
{
    _gameControlsSystem->AddGameControlStateChangeHandler(
        _gameControl, { this, &BaseGameControlWatcher::OnGameControlStateChanged });
}

}
