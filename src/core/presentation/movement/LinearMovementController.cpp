#include "core/presentation/movement/LinearMovementController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(LinearMovementController);

void LinearMovementController::Describe(Engine::TypeBuilder<LinearMovementController>& type)
{
    type.Base<MovementController>();
}

}
