#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/AnimatorParameterSetter.h"
#include "game/care/train/SwipeSide.h"

#include <vector>

namespace Morvane::Game {

/// Changes an animator when the player swipes that way, wherever it is on the screen.
class SetAnimatorParamOnSwipeGesture final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SetAnimatorParamOnSwipeGesture>& type);

private:
    void OnEnabled() override;
    void OnReleased(const Engine::Pointer& pointer);

    Engine::Ref<Engine::Animator> _animator;
    std::vector<Engine::AssetRef<Core::BaseAnimatorParameterSetter>> _animatorParameters;
    float _minDistanceForSwipe = 10; ///< points of the screen
    SwipeSide _swipeSide = SwipeSide::Up;
};

}
