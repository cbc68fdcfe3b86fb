/*
 * Leaves the two control points of a curve to the derived class and builds the path from them,
 * with its ends fixed at start and end.
 */
#pragma once

#include "core/presentation/movement/MovementController.h"

namespace Morvane::Core {

/// Flies a curve with two control points.
class PathMovementController : public MovementController {
protected:
    struct ControlPoints {
        Engine::Vector3 Start; ///< next to the start
        Engine::Vector3 End;
    };

private:
    // Asked anew for each flight that has some way to go, with both points in world space.
    virtual ControlPoints CalculatePath(Engine::Vector3 start, Engine::Vector3 end) = 0;

    BezierPath CreatePath(Engine::Vector3 start, Engine::Vector3 end) override
    {
        const ControlPoints control = CalculatePath(start, end);
        return BezierPath({ start, control.End, control.Start, end });
    }
};

}
