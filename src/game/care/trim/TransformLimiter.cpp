/*
 * Clamps the object's local position to a box on each update and moves it towards the clamped
 * point at a limited speed, so it comes back gradually.
 */
#include "game/care/trim/TransformLimiter.h"

#include "core/util/MathUtils.h"
#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(TransformLimiter);

void TransformLimiter::Describe(Engine::TypeBuilder<TransformLimiter>& type)
{
    type.Field("_topLimit", &TransformLimiter::_topLimit)
        .Field("_bottomLimit", &TransformLimiter::_bottomLimit)
        .Field("_speed", &TransformLimiter::_speed);
}

void TransformLimiter::OnUpdate()
{
    const auto place = GetTransform().GetLocalPosition();
    // Each bottom limit must not exceed its top limit, as std::clamp demands. Inside the box the
    // result equals the place, and nothing moves.
    const Engine::Vector3 inside { std::clamp(place.X, _bottomLimit.X, _topLimit.X),
        std::clamp(place.Y, _bottomLimit.Y, _topLimit.Y), std::clamp(place.Z, _bottomLimit.Z, _topLimit.Z) };
    GetTransform().SetLocalPosition(Core::MathUtils::Approach(place, inside, _speed * Engine::Clock::GetDelta()));
}

}
