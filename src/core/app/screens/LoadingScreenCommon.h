#pragma once

#include "core/app/screens/LoadingScreen.h"
#include "core/presentation/animation/SimpleAnimation.h"

namespace Morvane::Core {

/// A loading screen that comes and goes with an animation.
class LoadingScreenCommon final : public LoadingScreen {
public:
    static void Describe(Engine::TypeBuilder<LoadingScreenCommon>& type);

    Engine::Routine Show() override;
    /// A screen that is not fully shown just disappears with its object.
    Engine::Routine Hide() override;

private:
    enum class State { Hidden, ShowProcess, Shown, HideProcess };

    Engine::Ref<SimpleAnimation> _animation;

    State _currentState = State::Hidden;
};

}
