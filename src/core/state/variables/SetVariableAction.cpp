/*
 * Registers the six concrete actions with the engine; their behaviour and their fields come from
 * the shared template base.
 */
#include "core/state/variables/SetVariableAction.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SetVariableActionBool);
REGISTER_TYPE(SetVariableActionInt);
REGISTER_TYPE(SetVariableActionFloat);
REGISTER_TYPE(SetVariableActionDouble);
REGISTER_TYPE(SetVariableActionString);
REGISTER_TYPE(SetVariableActionSceneObject);

}
