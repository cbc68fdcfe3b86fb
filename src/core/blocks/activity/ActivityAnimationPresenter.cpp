/*
 * Plays a show animation once an activity controller has activated, and a hide animation while it
 * deactivates. OnDeactivating takes a lock that holds the deactivation back, and LetGo gives it up
 * when the hide stops or cannot play, when a new activation begins, or when this component is
 * disabled.
 */
#include "core/blocks/activity/ActivityAnimationPresenter.h"

#include "core/presentation/activity/ActivityController.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(ActivityAnimationPresenter);

void ActivityAnimationPresenter::Describe(Engine::TypeBuilder<ActivityAnimationPresenter>& type)
{
    type.Field("_activityController", &ActivityAnimationPresenter::_activityController)
        .Field("_animation", &ActivityAnimationPresenter::_animation);
}

void ActivityAnimationPresenter::OnWake()
{
    if (!_animation)
        Engine::Log::Error("[ActivityAnimationPresenter] Parameter '_animation' is not set", this);
    if (!_activityController)
        Engine::Log::Error("[ActivityAnimationPresenter] Parameter '_activityController' is not set", this);
    // With either reference missing nothing is subscribed, so the controller switches without this
    // animation.
    if (!_animation || !_activityController)
        return;
    _animation->AnimationStopped.Add(this, &ActivityAnimationPresenter::OnAnimationStopped);
    _activityController->Activating.Add(this, &ActivityAnimationPresenter::LetGo);
    _activityController->Activated.Add(this, &ActivityAnimationPresenter::Show);
    _activityController->Deactivating.Add(this, &ActivityAnimationPresenter::OnDeactivating);
}

void ActivityAnimationPresenter::Show()
{
    if (!_animation || !_activityController || !_activityController->IsActive() || !GetObject().IsActive())
        return;
    // A show that is already running is not restarted, as both OnEnabled and Activated can ask for
    // it.
    if (!_animation->IsPlaying() || _animation->GetPlayingAnimationType() != SimpleAnimationType::Show)
        _animation->Play(SimpleAnimationType::Show);
}

void ActivityAnimationPresenter::OnDeactivating(Hold& deactivation)
{
    // An inactive object takes no lock, so it does not delay the controller.
    if (!GetObject().IsActive())
        return;
    // Locked before Play, so that a stop reported from within Play finds the lock in place.
    _deactivation = deactivation.Lock();
    if (!_animation->Play(SimpleAnimationType::Hide) || !_animation->IsPlaying())
        LetGo(); // nothing that would ever end
}

void ActivityAnimationPresenter::OnAnimationStopped(SimpleAnimationType type)
{
    if (type == SimpleAnimationType::Hide)
        LetGo();
}

void ActivityAnimationPresenter::LetGo()
{
    // The member is emptied before the release, so a repeated or nested call finds nothing to
    // release.
    if (auto deactivation = std::exchange(_deactivation, {}))
        deactivation.Release();
}

}
