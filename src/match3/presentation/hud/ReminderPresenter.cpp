/*
 * Shows a notice for a set time, with optional animations at both ends. Init hides the content,
 * and each Show replaces the running routine by a new one.
 */
#include "match3/presentation/hud/ReminderPresenter.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ReminderPresenter);

void ReminderPresenter::Describe(Engine::TypeBuilder<ReminderPresenter>& type)
{
    type.Field("_duration", &ReminderPresenter::_duration)
        .Field("_simpleAnimator", &ReminderPresenter::_simpleAnimator)
        .Field("_activeContent", &ReminderPresenter::_activeContent)
        .Operation("Show", &ReminderPresenter::Show);
}

void ReminderPresenter::Init() { _activeContent->SetActive(false); }

void ReminderPresenter::Show()
{
    if (!IsActiveAndEnabled()) // its screen is hidden
        return;
    _activeContent->SetActive(false);
    // The earlier run must not go on. With a duration of 3, a second Show after 2 seconds would
    // otherwise be cut short by the first run 1 second later.
    Stop(_presenting);
    _presenting = Start(Present());
}

Engine::Routine ReminderPresenter::Present()
{
    using Type = Core::SimpleAnimationType;
    _activeContent->SetActive(true);
    if (_simpleAnimator)
        _simpleAnimator->Play(Type::Show);
    // Counted from the start of the Show animation, not from its end.
    co_await Engine::Seconds(_duration);
    if (_simpleAnimator && _simpleAnimator->Play(Type::Hide))
        co_await Engine::Until([this] {
            // The wait also ends when the animator is gone or plays something else, so the content
            // can't stay on for want of Hide's end.
            return !_simpleAnimator || !_simpleAnimator->IsPlaying() ||
                _simpleAnimator->GetPlayingAnimationType() != Type::Hide;
        });
    _activeContent->SetActive(false);
}

}
