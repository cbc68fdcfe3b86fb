#pragma once

#include "core/presentation/movement/RandomParabolicMovementController.h"

namespace Morvane::Core {

/// Leaves its start in a fixed direction and arrives on a random arch.
class FixedIntermediatePointMovementController final : public RandomParabolicMovementController {
public:
    static void Describe(Engine::TypeBuilder<FixedIntermediatePointMovementController>& type);

    Engine::Vector3 GetIntermediatePointOffset() const { return _intermediatePointOffset; }
    void SetIntermediatePointOffset(Engine::Vector3 offset) { _intermediatePointOffset = offset; }

private:
    ControlPoints CalculatePath(Engine::Vector3 start, Engine::Vector3 end) override;

    Engine::Vector3 _intermediatePointOffset; ///< from the start
};

}
