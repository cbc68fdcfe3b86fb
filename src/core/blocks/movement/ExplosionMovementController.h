#pragma once

#include "core/presentation/movement/LinearMovementController.h"

namespace Morvane::Core {

/// Scatters its object around where it stands, wherever the flight goes afterwards.
class ExplosionMovementController final : public LinearMovementController {
public:
    static void Describe(Engine::TypeBuilder<ExplosionMovementController>& type);

    void Move(Engine::Vector3 end, MovementSequence& sequence) override;

private:
    float _radius = 0;
};

}
