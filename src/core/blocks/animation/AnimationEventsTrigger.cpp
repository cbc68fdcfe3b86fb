/*
 * Describes the wired event to content, together with an operation that raises it, so that a
 * clip's event can reach the listeners.
 */
#include "core/blocks/animation/AnimationEventsTrigger.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimationEventsTrigger);

void AnimationEventsTrigger::Describe(Engine::TypeBuilder<AnimationEventsTrigger>& type)
{
    type.Field("_events", &AnimationEventsTrigger::_events)
        .Operation("OnEventOccured", &AnimationEventsTrigger::OnEventOccured);
}

}
