/*
 * Plays Show and Hide by setting parameters of an animator and tells listeners about the course.
 * `Play` announces the start and sets the parameters; the animator then enters a state, and
 * `OnStateEnter` hands the end to `Finish`. `_isPlaying` decides whether a state entered counts as
 * an end.
 */
#include "core/blocks/animation/SimpleAnimator.h"

#include "engine/FormatText.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(SimpleAnimator);

void SimpleAnimator::Describe(Engine::TypeBuilder<SimpleAnimator>& type)
{
    type.Field("_visibilityParameterName", &SimpleAnimator::_visibilityParameterName)
        .Field("_visibilityChangedTriggerName", &SimpleAnimator::_visibilityChangedTriggerName)
        .Field("_shownStateName", &SimpleAnimator::_shownStateName)
        .Field("_hiddenStateName", &SimpleAnimator::_hiddenStateName)
        .Field("_keepAnimatorControllerStateOnDisable", &SimpleAnimator::_keepAnimatorControllerStateOnDisable);
}

// Must come before waking and playing, which use the animator unchecked.
void SimpleAnimator::InjectDependencies(DependencyContainer&) { _animator = GetObject().Get<Engine::Animator>(); }

void SimpleAnimator::OnWake() { _animator->SetKeepingState(_keepAnimatorControllerStateOnDisable); }

bool SimpleAnimator::Play(SimpleAnimationType type)
{
    if (type != SimpleAnimationType::Show && type != SimpleAnimationType::Hide) {
        Engine::Log::Error(
            Engine::FormatText("Animation type '{0}' is not supported by {1}", type, "SimpleAnimator"), this);
        return false;
    }
    // A repeated request joins the running animation and raises no events.
    if (_isPlaying && _playingType == type)
        return true;
    // Hide during Show raises the stop of Show, but not its finish, before Hide starts.
    if (_isPlaying)
        AnimationStopped.Raise(_playingType);
    else
        _animator->Refresh(); // the state in which it begins is no end
    // Set before the events, so that listeners who ask already see the new animation.
    _isPlaying = true;
    _playingType = type;
    AnimationStarted.Raise(type);
    AnimationUpdated.Raise(type, 0);
    // Set before the trigger, so that the transition finds the direction in place.
    _animator->SetBool(_visibilityParameterName, type == SimpleAnimationType::Show);
    if (!_animator->SetTrigger(_visibilityChangedTriggerName)) // then no state will follow
        Engine::Tweens::After(*this, 0, { *this, [this, type] { Finish(type); } });
    return true;
}

void SimpleAnimator::OnStateEnter(Engine::Animator&, const Engine::AnimatorState& state)
{
    if (state.Name == _shownStateName)
        Finish(SimpleAnimationType::Show);
    else if (state.Name == _hiddenStateName)
        Finish(SimpleAnimationType::Hide);
}

void SimpleAnimator::Finish(SimpleAnimationType type)
{
    // States entered while nothing plays, such as the animator's first, end nothing.
    if (!_isPlaying)
        return;
    // The last update comes while it still counts as playing. The flag falls before the other two
    // events, so a listener may start the next animation from there.
    AnimationUpdated.Raise(type, 1);
    _isPlaying = false;
    AnimationStopped.Raise(type);
    AnimationFinished.Raise(*this, type);
}

}
