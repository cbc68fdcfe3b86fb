/*
 * Adds a random error to the direction of a straight flight and lets the linear base class fly to
 * the shifted end. The error grows with the distance, since direction and error are scaled by it
 * together.
 */
#include "core/blocks/movement/InaccurateMovementController.h"

#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(InaccurateMovementController);

void InaccurateMovementController::Describe(Engine::TypeBuilder<InaccurateMovementController>& type)
{
    type.Base<LinearMovementController>().Field("_dispersion", &InaccurateMovementController::_dispersion);
}

void InaccurateMovementController::Move(Engine::Vector3 end, MovementSequence& sequence)
{
    const Engine::Vector3 start = GetTransform().GetPosition();
    const Engine::Vector3 way = end - start;
    const float x = Engine::Random::Range(-_dispersion.X, _dispersion.X);
    const float y = Engine::Random::Range(-_dispersion.Y, _dispersion.Y);
    const float z = Engine::Random::Range(-_dispersion.Z, _dispersion.Z);
    // Comes to the end plus error times length: with a dispersion of 0.1 in X, a flight of 20
    // lands up to 2 units beside it.
    LinearMovementController::Move(start + (way.Normalized() + Engine::Vector3(x, y, z)) * way.Length(), sequence);
}

}
