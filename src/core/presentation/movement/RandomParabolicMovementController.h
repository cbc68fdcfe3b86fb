#pragma once

#include "core/presentation/movement/PathMovementController.h"

namespace Morvane::Core {

/// Flies an arch that is another one each time.
class RandomParabolicMovementController : public PathMovementController {
public:
    static void Describe(Engine::TypeBuilder<RandomParabolicMovementController>& type);

protected:
    ControlPoints CalculatePath(Engine::Vector3 start, Engine::Vector3 end) override;

private:
    float _amplitudeMin = -1; ///< to the right of the way
    float _amplitudeMax = 1;
};

}
