#pragma once

#include "core/presentation/movement/LinearMovementController.h"

namespace Morvane::Core {

/// Flies straight, but not quite to the end.
class InaccurateMovementController final : public LinearMovementController {
public:
    static void Describe(Engine::TypeBuilder<InaccurateMovementController>& type);

    void Move(Engine::Vector3 end, MovementSequence& sequence) override;

private:
    Engine::Vector3 _dispersion; ///< at a distance of 1
};

}
