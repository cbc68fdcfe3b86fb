/*
 * Offers FireEvent as an operation, which raises EventFired for its listeners.
 */
#include "core/blocks/EventProvider.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(EventProvider);

void EventProvider::Describe(Engine::TypeBuilder<EventProvider>& type)
{
    type.Operation("FireEvent", &EventProvider::FireEvent);
}

}
