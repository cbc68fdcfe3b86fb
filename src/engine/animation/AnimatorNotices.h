#pragma once

#include "engine/animation/AnimatorState.h"

namespace Morvane::Engine {

/// Components on an animator's object that hear when it enters a state marked with an AnimatorStateEnterNotifier.
class IAnimatorStateEnterHandler {
public:
    virtual ~IAnimatorStateEnterHandler() = default;
    /// The animator is on its way there: until the state is reached, the one before is still the current one.
    virtual void OnStateEnter(Animator& animator, const AnimatorState& state) = 0;
};

/// The same for leaving a state marked with an AnimatorStateExitNotifier.
class IAnimatorStateExitHandler {
public:
    virtual ~IAnimatorStateExitHandler() = default;
    virtual void OnStateExit(Animator& animator, const AnimatorState& state) = 0;
};

class AnimatorStateEnterNotifier final : public AnimatorStateBehaviour {
    void OnStateEnter(Animator& animator, const AnimatorState& state) const override;
};

class AnimatorStateExitNotifier final : public AnimatorStateBehaviour {
    void OnStateExit(Animator& animator, const AnimatorState& state) const override;
};

}
