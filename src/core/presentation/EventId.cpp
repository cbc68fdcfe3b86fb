/*
 * Registers the asset type whose one field holds an event's name.
 */
#include "core/presentation/EventId.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(EventId);

void EventId::Describe(Engine::TypeBuilder<EventId>& type) { type.Field("_eventName", &EventId::_eventName); }

}
