#pragma once

#include "engine/animation/AnimatorState.h"

namespace Morvane::Match3 {

/// Marks an animator state during which the board has not settled; see AnimatorFieldDestabilizer.
class FieldDestabilizingAnimatorState final : public Engine::AnimatorStateBehaviour {
private:
    void OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState& state) const override;
    void OnStateExit(Engine::Animator& animator, const Engine::AnimatorState& state) const override;
};

}
