/*
 * Plays the show and hide animations and keeps a state that lets each start only from the opposite
 * resting state.
 */
#include "core/app/screens/LoadingScreenCommon.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingScreenCommon);

void LoadingScreenCommon::Describe(Engine::TypeBuilder<LoadingScreenCommon>& type)
{
    type.Field("_animation", &LoadingScreenCommon::_animation);
}

Engine::Routine LoadingScreenCommon::Show()
{
    if (_currentState != State::Hidden)
        co_return;
    // Set before the wait, so that a second Show during the animation returns at once, and so does
    // a Hide.
    _currentState = State::ShowProcess;
    co_await _animation->PlayToEnd(SimpleAnimationType::Show);
    _currentState = State::Shown;
}

Engine::Routine LoadingScreenCommon::Hide()
{
    if (_currentState != State::Shown)
        co_return;
    _currentState = State::HideProcess;
    co_await _animation->PlayToEnd(SimpleAnimationType::Hide);
    _currentState = State::Hidden;
}

}
