/*
 * Puts the first control point at a fixed offset from the start and leaves the other to the base
 * class.
 */
#include "core/presentation/movement/FixedIntermediatePointMovementController.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(FixedIntermediatePointMovementController);

void FixedIntermediatePointMovementController::Describe(
    Engine::TypeBuilder<FixedIntermediatePointMovementController>& type)
{
    type.Base<RandomParabolicMovementController>().Field(
        "_intermediatePointOffset", &FixedIntermediatePointMovementController::_intermediatePointOffset);
}

PathMovementController::ControlPoints FixedIntermediatePointMovementController::CalculatePath(
    Engine::Vector3 start, Engine::Vector3 end)
{
    // The base works out its whole path, but only End is used. The first point doesn't depend on
    // where the flight ends.
    return { start + _intermediatePointOffset, RandomParabolicMovementController::CalculatePath(start, end).End };
}

}
