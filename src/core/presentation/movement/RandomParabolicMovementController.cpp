/*
 * Bends a flight to one side by a random amount. Both control points are the same point beside the
 * middle of the way, and a new one is drawn for each path.
 */
#include "core/presentation/movement/RandomParabolicMovementController.h"

#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(RandomParabolicMovementController);

void RandomParabolicMovementController::Describe(Engine::TypeBuilder<RandomParabolicMovementController>& type)
{
    type.Base<MovementController>()
        .Field("_amplitudeMin", &RandomParabolicMovementController::_amplitudeMin)
        .Field("_amplitudeMax", &RandomParabolicMovementController::_amplitudeMax);
}

PathMovementController::ControlPoints RandomParabolicMovementController::CalculatePath(
    Engine::Vector3 start, Engine::Vector3 end)
{
    const Engine::Vector3 way = (end - start).Normalized();
    // (-Y, X) is the way turned a quarter to the left, so a negative amplitude bends to the right.
    // From (0, 0) to (4, 0) an amplitude of 1 gives (2, 1).
    const Engine::Vector3 top =
        (start + end) / 2 + Engine::Vector3(-way.Y, way.X) * Engine::Random::Range(_amplitudeMin, _amplitudeMax);
    return { top, top };
}

}
