/*
 * Corrects positions in the late update. One class moves a compensator back by the distance
 * between its own transform and the isometry object; the other takes over a rectangle's anchored
 * height plus an offset.
 */
#include "core/blocks/Followers.h"

#include "engine/FormatText.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Core {

REGISTER_TYPE(RootMotionController);
REGISTER_TYPE(TransformHeightFollower);

void RootMotionController::Describe(Engine::TypeBuilder<RootMotionController>& type)
{
    type.Field("_isometryObject", &RootMotionController::_isometryObject)
        .Field("_compensator", &RootMotionController::_compensator)
        .Field("_maxAllowedDelta", &RootMotionController::_maxAllowedDelta)
        .Field("_logRouteOffset", &RootMotionController::_logRouteOffset);
}

void RootMotionController::OnLateUpdate()
{
    if (!_compensator || !_isometryObject)
        return;
    const auto place = GetTransform().GetPosition();
    const auto way = place - _isometryObject->GetPosition();
    // Squared lengths are compared, so the default 0.01 means a distance of 0.1. A step of 0.05
    // gives 0.0025 and the isometry object follows; a step of 0.2 gives 0.04 and it stays.
    const bool isNear = way.SquaredLength() < _maxAllowedDelta;
    if (isNear)
        _isometryObject->SetPosition(place);
    // The way was measured before the isometry object moved, so the compensator takes back the
    // full step in both cases.
    _compensator->SetPosition(_compensator->GetPosition() - way);
    if (!isNear && _logRouteOffset)
        Engine::Log::Information(
            Engine::FormatText("Route offset delta = ({0:F4}, {1:F4}, {2:F4}), sqr magnitude = {3}!", way.X, way.Y,
                way.Z, way.SquaredLength()),
            this);
}

void TransformHeightFollower::Describe(Engine::TypeBuilder<TransformHeightFollower>& type)
{
    type.Field("_followTo", &TransformHeightFollower::_followTo).Field("_offset", &TransformHeightFollower::_offset);
}

void TransformHeightFollower::OnLateUpdate() { GetTransform().SetLocalY(_followTo->GetAnchoredPosition().Y + _offset); }

}
