/*
 * Keeps a controls mode enabled while a given animation plays. The start takes a token from the
 * controls system, and the stop or disabling releases it. The system must be injected before
 * enabling, which may need it at once.
 */
#include "core/blocks/animation/SimpleAnimationGameControlsModeController.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(SimpleAnimationGameControlsModeController);

void SimpleAnimationGameControlsModeController::Describe(
    Engine::TypeBuilder<SimpleAnimationGameControlsModeController>& type)
{
    type.Field("_animation", &SimpleAnimationGameControlsModeController::_animation)
        .Field("_mode", &SimpleAnimationGameControlsModeController::_mode);
}

void SimpleAnimationGameControlsModeController::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_controlsSystem);
}

void SimpleAnimationGameControlsModeController::OnEnabled()
{
    _animation->AnimationStarted.Add(
        WhileEnabled(this), &SimpleAnimationGameControlsModeController::OnAnimationStarted);
    _animation->AnimationStopped.Add(
        WhileEnabled(this), &SimpleAnimationGameControlsModeController::OnAnimationStopped);
    // An animation that began before the subscription won't announce its start again, so this is
    // made up for here.
    if (_animation->IsPlaying())
        OnAnimationStarted(_animation->GetPlayingAnimationType());
}

// The subscriptions last only while enabled, so a later stop couldn't release the token.
void SimpleAnimationGameControlsModeController::OnDisabled() { _enabledMode.Release(); }

void SimpleAnimationGameControlsModeController::OnAnimationStarted(SimpleAnimationType)
{
    // A token already held is kept, so a second start doesn't enable the mode twice.
    if (!_enabledMode)
        _enabledMode = _controlsSystem->EnableMode(_mode);
}

}
