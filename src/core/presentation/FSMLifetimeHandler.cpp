/*
 * Passes each lifetime call on to those steps of the state machine that implement the matching
 * interface, each step in a Guarded call of its own.
 */
#include "core/presentation/FSMLifetimeHandler.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/general/Guarded.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/Fsm.h"

namespace Morvane::Core {

REGISTER_TYPE(FSMLifetimeHandler);

void FSMLifetimeHandler::InjectDependencies(DependencyContainer& container)
{
    for (const auto& step : GetObject().Get<Engine::Fsm>()->GetSteps<IInjectable>())
        Guarded(this, [&] { step->InjectDependencies(container); });
}

void FSMLifetimeHandler::Init()
{
    for (const auto& step : GetObject().Get<Engine::Fsm>()->GetSteps<IInitable>())
        Guarded(this, [&] { step->Init(); });
}

AsyncProcess FSMLifetimeHandler::Load()
{
    std::vector<AsyncProcess> processes;
    // Only the steps whose Load has returned a process add to the group, which runs them in
    // parallel.
    for (const auto& step : GetObject().Get<Engine::Fsm>()->GetSteps<ISceneLoadable>())
        Guarded(this, [&] { processes.push_back(step->Load()); });
    return ParallelAsyncProcess::Start(std::move(processes));
}

void FSMLifetimeHandler::Dispose()
{
    const auto machine = GetObject().Get<Engine::Fsm>();
    if (!machine)
        return; // its steps have died with it
    // Goes through all steps, not just the disposable ones, because each has to end its listening.
    // A disposable step is disposed first.
    for (const auto& step : machine->GetSteps<Engine::FsmStep>()) {
        if (auto* disposable = dynamic_cast<IDisposable*>(step.Get()))
            Guarded(this, [&] { disposable->Dispose(); });
        step->EndListening();
    }
}

}
