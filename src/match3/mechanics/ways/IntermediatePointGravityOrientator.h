#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

namespace Morvane::Core {
class FixedIntermediatePointMovementController;
}

namespace Morvane::Match3 {

class ChipComponent;

/// On something that flies to a goal: lets it leave the board the way in which its chip falls. Content sets the flight
/// up for a fall downwards.
class IntermediatePointGravityOrientator final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<IntermediatePointGravityOrientator>& type);

private:
    void OnWake() override;
    void OrientByGravity(ChipComponent& chip);

    Engine::Ref<Core::FixedIntermediatePointMovementController> _controller;
};

}
