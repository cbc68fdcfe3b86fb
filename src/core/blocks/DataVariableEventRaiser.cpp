/*
 * Looks up the shared event of an asset during injection and raises it through an operation that
 * content can call.
 */
#include "core/blocks/DataVariableEventRaiser.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DataVariableEventRaiser);

void DataVariableEventRaiser::Describe(Engine::TypeBuilder<DataVariableEventRaiser>& type)
{
    type.Field("_dataVariableEvent", &DataVariableEventRaiser::_dataVariableEvent)
        .Operation("RaiseEvent", &DataVariableEventRaiser::RaiseEvent);
}

void DataVariableEventRaiser::InjectDependencies(DependencyContainer& container)
{
    _event = container.Resolve<DataVariablesManager>()->GetEventShared(_dataVariableEvent);
}

void DataVariableEventRaiser::RaiseEvent()
{
    // A call that comes before the injection finds no event and does nothing.
    if (_event)
        _event->Raise();
}

}
