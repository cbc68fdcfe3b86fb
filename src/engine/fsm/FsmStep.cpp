/*
 * Runs routines on behalf of a step and names the step by its owner and state for messages.
 */
#include "engine/fsm/FsmStep.h"

#include "engine/Log.h"
#include "engine/fsm/Fsm.h"

namespace Morvane::Engine {

SceneObject& FsmStep::GetOwner() const { return _machine->GetObject(); }

std::string FsmStep::GetDisplayText() const
{
    const std::string name = Object::GetDisplayText();
    return _machine ? GetOwner().GetName() + ", " + _state->Name + " (" + name + ")" : name;
}

RoutineHandle FsmStep::FinishAfter(Routine routine)
{
    return _machine->Start(Run(std::move(routine), _entry.GetIdentity()));
}

Routine FsmStep::Run(Routine routine, Identity entry)
{
    try {
        co_await routine;
    } catch (...) {
        Log::CurrentException(this);
    }
    // If the state was left meanwhile, and perhaps entered again, the old routine must not finish
    // the new entry.
    if (entry.IsAlive())
        Finish();
}

}
