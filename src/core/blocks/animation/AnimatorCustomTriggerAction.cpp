/*
 * Offers content an operation that sets a trigger of the configured animator. The trigger's name
 * comes with each call, so one component can serve several triggers.
 */
#include "core/blocks/animation/AnimatorCustomTriggerAction.h"

#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatorCustomTriggerAction);

void AnimatorCustomTriggerAction::Describe(Engine::TypeBuilder<AnimatorCustomTriggerAction>& type)
{
    type.Field("_animator", &AnimatorCustomTriggerAction::_animator)
        .Operation("ActionTrigger", &AnimatorCustomTriggerAction::ActionTrigger);
}

void AnimatorCustomTriggerAction::ActionTrigger(const std::string& triggerName) { _animator->SetTrigger(triggerName); }

}
