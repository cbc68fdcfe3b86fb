/*
 * Plays the show and hide animations of a group of objects as a toggle changes, and closes the
 * group when the game's controls call for it. Init finds the toggle and subscribes to the
 * controls, and OnEnabled resets the toggle and listens to it. Closing from code goes through the
 * toggle as well, so that its state and the animations stay in step.
 */
#include "match3/presentation/hud/OptionsButtonController.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Toggle.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(OptionsButtonController);

void OptionsButtonController::Describe(Engine::TypeBuilder<OptionsButtonController>& type)
{
    type.Field("_activityControl", &OptionsButtonController::_activityControl)
        .Field("_childAnimations", &OptionsButtonController::_childAnimations)
        .Field("_hideOnModes", &OptionsButtonController::_hideOnModes);
}

void OptionsButtonController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem);
}

void OptionsButtonController::Init()
{
    // OnEnabled uses the toggle without a check, so this has to have run before it.
    _toggle = GetObject().Get<Engine::Toggle>();
    for (const auto& control : _hideOnModes)
        _gameControlsSystem->AddGameControlStateChangeHandler(
            control, { this, &OptionsButtonController::OnHidingControlChanged });
    if (_activityControl)
        _gameControlsSystem->AddGameControlStateChangeHandler(
            _activityControl, { this, &OptionsButtonController::OnActivityControlChanged });
}

void OptionsButtonController::OnEnabled()
{
    // Reset before subscribing, so that closing an open toggle here doesn't play Hide; Idle sets
    // the resting look instead.
    _toggle->SetOn(false);
    Play(Core::SimpleAnimationType::Idle);
    _toggle->Changed.Add(WhileEnabled(this), &OptionsButtonController::OnToggled);
}

void OptionsButtonController::OnToggled(bool isOn)
{
    Play(isOn ? Core::SimpleAnimationType::Show : Core::SimpleAnimationType::Hide);
}

void OptionsButtonController::OnHidingControlChanged()
{
    // The handler isn't told which control changed, so all of them are looked at. With two
    // controls, one locked and one unlocked, a change of either closes the group.
    const auto isUnlocked = [this](const auto& control) {
        return _gameControlsSystem->IsControlInState(control, Core::GameControl::State::Unlocked);
    };
    if (_toggle && std::ranges::any_of(_hideOnModes, isUnlocked))
        _toggle->SetOn(false);
}

void OptionsButtonController::OnActivityControlChanged(Core::GameControl::State state)
{
    if (_toggle)
        _toggle->SetInteractable(state == Core::GameControl::State::Unlocked);
}

void OptionsButtonController::Play(Core::SimpleAnimationType type)
{
    for (const auto& animation : _childAnimations)
        animation->Play(type);
}

}
