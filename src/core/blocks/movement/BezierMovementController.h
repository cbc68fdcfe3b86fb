#pragma once

#include "core/presentation/movement/PathMovementController.h"

namespace Morvane::Core {

/// Flies a curve whose control points have fixed places beside its ends.
class BezierMovementController final : public PathMovementController {
public:
    static void Describe(Engine::TypeBuilder<BezierMovementController>& type);

    /// Where an offset is mirrored to the side away from the other end.
    struct FlipToggles {
        static void Describe(Engine::TypeBuilder<FlipToggles>& type);

        bool X = false;
        bool Y = false;
        bool Z = false;
    };

private:
    ControlPoints CalculatePath(Engine::Vector3 start, Engine::Vector3 end) override;

    Engine::Vector3 _startControlPointOffset;
    FlipToggles _autoFlipStartOffset;
    Engine::Vector3 _endControlPointOffset;
    FlipToggles _autoFlipEndOffset;
};

}
