/*
 * Declares a button behaviour whose triggers and state names must match those in the animator,
 * since the routine waits for these states by name.
 */
#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class Animator;
class Button;
}

namespace Morvane::Game {

/// Shows a hint for a moment when its button is pressed.
class QuestItemHintButton final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<QuestItemHintButton>& type);

private:
    void OnEnabled() override;
    void OnPressed();

    Engine::Routine ShowForAMoment();
    Engine::Routine Change(std::string trigger, std::string state);

    Engine::Ref<Engine::Button> _hintButton;
    Engine::Ref<Engine::Animator> _animator;
    // In seconds, without the time that the two transitions take.
    float _hintShowDuration = 1;
    std::string _showTrigger = "Show";
    std::string _hideTrigger = "Hide";
    std::string _shownState = "Idle";
    std::string _hiddenState = "Hidden";

    // Tells OnPressed whether a hint is still under way.
    Engine::RoutineHandle _hint;
};

}
