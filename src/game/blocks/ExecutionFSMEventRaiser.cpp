/*
 * Sends the name of a chosen event to the state machine that is running at that moment.
 */
#include "game/blocks/ExecutionFSMEventRaiser.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ExecutionFSMController.h"

namespace Morvane::Game {

REGISTER_TYPE(ExecutionFSMEventRaiser);

void ExecutionFSMEventRaiser::Describe(Engine::TypeBuilder<ExecutionFSMEventRaiser>& type)
{
    type.Field("_eventId", &ExecutionFSMEventRaiser::_eventId).Operation("Raise", &ExecutionFSMEventRaiser::Raise);
}

void ExecutionFSMEventRaiser::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_execution);
}

void ExecutionFSMEventRaiser::Raise()
{
    // Asked for anew at each call, since it can be empty or change; without one the event is
    // dropped and not kept for later.
    if (const auto machine = _execution->GetExecution())
        machine->SendEvent(_eventId->GetEventName());
}

}
