/*
 * Registers the straight stage as a type of the engine.
 */
#include "core/presentation/movement/LinearMovementController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(LinearMovementController);

}
