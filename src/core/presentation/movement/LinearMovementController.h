/*
 * Gives the base class a straight path; timing, easing and turning stay with that base.
 */
#pragma once

#include "core/presentation/movement/MovementController.h"

namespace Morvane::Core {

/// Flies straight to the end.
class LinearMovementController : public MovementController {
private:
    BezierPath CreatePath(Engine::Vector3 start, Engine::Vector3 end) override
    {
        return BezierPath::Straight(start, end);
    }
};

}
