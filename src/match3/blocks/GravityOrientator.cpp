/*
 * Rotates its object by the turn that takes straight down to the gravity's offset; gravity `Down`
 * needs no turn.
 */
#include "match3/blocks/GravityOrientator.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GravityOrientator);

void GravityOrientator::UpdateView(Direction gravity)
{
    GetTransform().SetRotation(
        Engine::Quaternion::Between({ 0, -1, 0 }, Engine::Vector3(Engine::Vector2(GetOffset(gravity)))));
}

}
