#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/util/MinMaxRange.h"
#include "engine/Curve.h"
#include "engine/content/WiredEvent.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Game {

/// A flea in the pet's fur. It hops about as it likes until it has to jump off.
class PetFleaLogic final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PetFleaLogic>& type);

    /// Ends when it has fallen off. It then lies still until somebody takes it away.
    Engine::Routine FleaPerformJumpRoutine();

private:
    void OnStart() override { _movement = Start(Move()); }

    Engine::Routine Move();

    Core::MinMaxRange _randomSpeedRange; ///< of its animator
    Engine::Ref<Engine::Animator> _animator;
    std::vector<std::string> _animatorTriggers;
    std::string _defaultState; ///< in which it waits for the next trigger
    Engine::Ref<Engine::Transform> _fleaTransform;
    float _fleaFallingTime = 1; ///< seconds
    float _fleaJumpLength = 0.5f; ///< ahead, in its own space
    float _fleaFallingDepth = 0.5f; ///< in the world
    Engine::Curve _jumpingCurve; ///< from 0 to 1; what is below 0 goes up
    Engine::WiredEvent<> _fleaJump;

    Engine::RoutineHandle _movement;
};

}
