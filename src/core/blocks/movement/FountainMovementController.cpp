/*
 * Shapes a curve by lifting its control points above the start and, for a flight that ends no
 * higher than it began, above the end. Both points are then fitted to the movement area, which has
 * to be set.
 */
#include "core/blocks/movement/FountainMovementController.h"

#include "core/presentation/movement/MovementArea.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/graphics/Camera.h"

#include <algorithm>

namespace Morvane::Core {

using Engine::Vector3;

REGISTER_TYPE(FountainMovementController);

void FountainMovementController::Describe(Engine::TypeBuilder<FountainMovementController>& type)
{
    type.Base<MovementController>()
        .Field("_targetControlPointAmplitude", &FountainMovementController::_targetControlPointAmplitude)
        .Field("_sourceControlPointAmplitude", &FountainMovementController::_sourceControlPointAmplitude)
        .Field("_movementArea", &FountainMovementController::_movementArea);
}

PathMovementController::ControlPoints FountainMovementController::CalculatePath(Vector3 start, Vector3 end)
{
    const Vector3 aboveStart = start + Vector3(0, _targetControlPointAmplitude);
    // For a higher end the control point stays at the end itself, unless the limits below move it.
    Vector3 aboveEnd = end;
    if (start.Y >= end.Y)
        aboveEnd.Y += _sourceControlPointAmplitude;
    // Viewport height 1 is the upper edge of the screen. An end at -3 raised by 15 gives 12, which
    // an edge at 8 cuts to 8.
    aboveEnd.Y = std::min(aboveEnd.Y, Engine::Camera::GetMain()->ViewportToWorld({ 0, 1 }).Y);
    return { _movementArea->FitToMovementArea(aboveStart), _movementArea->FitToMovementArea(aboveEnd) };
}

}
