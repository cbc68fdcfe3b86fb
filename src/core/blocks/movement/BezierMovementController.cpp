/*
 * Places the two control points of a curve at set offsets from its start and end. Each offset may
 * change sign axis by axis, depending on which side the other end lies, so one setting serves
 * flights in both directions.
 */
#include "core/blocks/movement/BezierMovementController.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

using Engine::Vector3;

REGISTER_TYPE(BezierMovementController);

namespace {

    // Only a negative direction on a switched axis changes the sign; zero keeps it. Offset (2, 3)
    // with X switched and away.X = -4 becomes (-2, 3).
    Vector3 Flip(Vector3 offset, BezierMovementController::FlipToggles toggles, Vector3 away)
    {
        const auto sign = [](bool isFlipped, float direction) { return isFlipped && direction < 0 ? -1.f : 1.f; };
        return offset * Vector3(sign(toggles.X, away.X), sign(toggles.Y, away.Y), sign(toggles.Z, away.Z));
    }

}

void BezierMovementController::FlipToggles::Describe(Engine::TypeBuilder<FlipToggles>& type)
{
    type.Field("X", &FlipToggles::X).Field("Y", &FlipToggles::Y).Field("Z", &FlipToggles::Z);
}

void BezierMovementController::Describe(Engine::TypeBuilder<BezierMovementController>& type)
{
    type.Base<MovementController>()
        .Field("_startControlPointOffset", &BezierMovementController::_startControlPointOffset)
        .Field("_autoFlipStartOffset", &BezierMovementController::_autoFlipStartOffset)
        .Field("_endControlPointOffset", &BezierMovementController::_endControlPointOffset)
        .Field("_autoFlipEndOffset", &BezierMovementController::_autoFlipEndOffset);
}

PathMovementController::ControlPoints BezierMovementController::CalculatePath(Vector3 start, Vector3 end)
{
    // The two directions are opposite, so on an axis switched for both ends just one offset is
    // mirrored, unless the ends are level there.
    return { start + Flip(_startControlPointOffset, _autoFlipStartOffset, start - end),
        end + Flip(_endControlPointOffset, _autoFlipEndOffset, end - start) };
}

}
