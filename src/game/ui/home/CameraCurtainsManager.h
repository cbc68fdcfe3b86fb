#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Ref.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Game {

/// Hides the home while something is changed there, or while time passes in the story.
class CameraCurtainsManager final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CameraCurtainsManager>& type);

    void Show() { SetVisible(true); }
    void Hide() { SetVisible(false); }
    /// These last until the curtains have closed or opened; no time when somebody else has asked for it already.
    Engine::Routine ShowRoutine() { return Move(true); }
    Engine::Routine HideRoutine() { return Move(false); }

private:
    void SetVisible(bool isVisible);
    Engine::Routine Move(bool isVisible);

    Engine::Ref<Engine::Animator> _curtainsAnimator;
    std::string _isVisibleParamName;
    std::string _shownStateName = "Shown";
    std::string _hiddenStateName = "Hidden";

    bool _isVisible = false;
};

}
