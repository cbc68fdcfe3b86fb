/*
 * Waits for an animation of the chosen type to finish, then gives one on or off value to a list of
 * objects and a list of components. Enabling subscribes, and the first match unsubscribes, so
 * later finishes do nothing until the next enabling.
 */
#include "core/blocks/animation/ActivitySetterBySimpleAnimationFinished.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(ActivitySetterBySimpleAnimationFinished);

void ActivitySetterBySimpleAnimationFinished::Describe(
    Engine::TypeBuilder<ActivitySetterBySimpleAnimationFinished>& type)
{
    using This = ActivitySetterBySimpleAnimationFinished;
    type.Field("_simpleAnimationComponent", &This::_simpleAnimationComponent)
        .Field("_animationType", &This::_animationType)
        .Field("_setIsActive", &This::_setIsActive)
        .Field("_targets", &This::_targets)
        .Field("_targetBehaviours", &This::_targetBehaviours);
}

void ActivitySetterBySimpleAnimationFinished::OnEnabled()
{
    _simpleAnimationComponent->AnimationFinished.Add(
        WhileEnabled(this), &ActivitySetterBySimpleAnimationFinished::OnAnimationFinished);
}

void ActivitySetterBySimpleAnimationFinished::OnAnimationFinished(ISimpleAnimationPlayer&, SimpleAnimationType type)
{
    // Another type leaves the subscription in place: with Show chosen, a finished Hide changes
    // nothing and the wait goes on.
    if (type != _animationType)
        return;
    // Removed before the targets are switched, so that a finish set off by the switching does not
    // run this again.
    _simpleAnimationComponent->AnimationFinished.Remove(
        this, &ActivitySetterBySimpleAnimationFinished::OnAnimationFinished);
    for (const auto& target : _targets)
        target->SetActive(_setIsActive);
    for (const auto& behaviour : _targetBehaviours)
        behaviour->SetEnabled(_setIsActive);
}

}
