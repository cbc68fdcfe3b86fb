#pragma once

#include "core/presentation/movement/PathMovementController.h"

namespace Morvane::Core {

class MovementArea;

/// Rises from the start and drops into the end, within the screen.
class FountainMovementController final : public PathMovementController {
public:
    static void Describe(Engine::TypeBuilder<FountainMovementController>& type);

private:
    ControlPoints CalculatePath(Engine::Vector3 start, Engine::Vector3 end) override;

    float _targetControlPointAmplitude = 5; ///< above the start
    float _sourceControlPointAmplitude = 15; ///< above the end, when that lies lower
    Engine::Ref<MovementArea> _movementArea;
};

}
