/*
 * Sends the object in a straight line to a random point of a disc around its present position. The
 * end that the caller asks for is ignored; the linear base class does the flying.
 */
#include "core/blocks/movement/ExplosionMovementController.h"

#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <numbers>

namespace Morvane::Core {

REGISTER_TYPE(ExplosionMovementController);

void ExplosionMovementController::Describe(Engine::TypeBuilder<ExplosionMovementController>& type)
{
    type.Base<LinearMovementController>().Field("_radius", &ExplosionMovementController::_radius);
}

void ExplosionMovementController::Move(Engine::Vector3, MovementSequence& sequence)
{
    // The root evens out the area: a draw of 0.25 gives half the radius, and that inner disc holds
    // a quarter of the whole.
    const float distance = _radius * std::sqrt(Engine::Random::Range(0.f, 1.f)); // as many far out as near by
    const float angle = Engine::Random::Range(0.f, 2 * std::numbers::pi_v<float>);
    const Engine::Vector3 way(distance * std::cos(angle), distance * std::sin(angle));
    LinearMovementController::Move(GetTransform().GetPosition() + way, sequence);
}

}
