/*
 * Registers the notifier types and describes what content can reach on two of them: an operation
 * that fires an event, and the event for changed children as a field.
 */
#include "core/app/notifiers/DisposeNotifier.h"
#include "core/app/notifiers/EventProvider.h"
#include "core/app/notifiers/TransformChildrenChangeNotifier.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DisposeNotifier);
REGISTER_TYPE(DestroyNotifier);
REGISTER_TYPE(EventProvider);
REGISTER_TYPE(TransformChildrenChangeNotifier);

void EventProvider::Describe(Engine::TypeBuilder<EventProvider>& type)
{
    type.Operation("FireEvent", &EventProvider::FireEvent);
}

void TransformChildrenChangeNotifier::Describe(Engine::TypeBuilder<TransformChildrenChangeNotifier>& type)
{
    type.Field("_transformChildrenChanged", &TransformChildrenChangeNotifier::TransformChildrenChanged);
}

}
