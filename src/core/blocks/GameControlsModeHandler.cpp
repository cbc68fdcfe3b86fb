/*
 * Passes mode switches on to the controls system, which has to be injected before the first
 * switch. The mode field is filled from content.
 */
#include "core/blocks/GameControlsModeHandler.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(GameControlsModeHandler);

void BaseGameControlsModeHandler::Describe(Engine::TypeBuilder<BaseGameControlsModeHandler>& type)
{
    type.Field("_mode", &BaseGameControlsModeHandler::_mode);
}

void BaseGameControlsModeHandler::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_controlsSystem);
}

void BaseGameControlsModeHandler::SwitchMode(const GameControlsModeRef& mode)
{
    // The handler's own handle goes along with each switch, and the mode is passed on without a
    // check for an empty one.
    _controlsSystem->SwitchMode(_modeHandle, mode);
}

}
