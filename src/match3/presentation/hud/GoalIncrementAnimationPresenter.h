#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class ClipPlayer;
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// Lets a goal's picture answer to each thing that arrives there.
class GoalIncrementAnimationPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<GoalIncrementAnimationPresenter>& type);

private:
    void OnWake() override;
    void OnIncrementCompleted();

    Engine::Ref<Engine::ClipPlayer> _animationGoalIcon;
};

}
