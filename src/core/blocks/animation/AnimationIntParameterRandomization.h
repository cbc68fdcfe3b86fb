#pragma once

#include "engine/animation/AnimatorState.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// On entering its state, draws a number by which the animator chooses what comes next.
class AnimationIntParameterRandomization final : public Engine::AnimatorStateBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AnimationIntParameterRandomization>& type);

private:
    void OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState& state) const override;

    std::string _variableName;
    int _min = 0;
    int _max = 0; ///< never drawn, unless it equals the other
};

}
