#pragma once

#include "core/app/screens/LoadingScreen.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Core {

/// A loading screen that comes and goes with a clip.
class LoadingScreenCommon final : public LoadingScreen {
public:
    static void Describe(Engine::TypeBuilder<LoadingScreenCommon>& type);

    Engine::Routine Show() override;
    /// A screen that is not fully shown just disappears with its object.
    Engine::Routine Hide() override;

private:
    enum class State { Hidden, ShowProcess, Shown, HideProcess };

    Engine::Routine Play(std::string_view clip);

    Engine::Ref<Engine::ClipPlayer> _animation; ///< has the clips "show" and "hide"

    State _currentState = State::Hidden;
};

}
