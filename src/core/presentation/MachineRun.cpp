/*
 * Takes a template from selection through loading to one instance that plays until its machine
 * finishes or is gone. Load has to be complete before Play starts, since Play doesn't wait for it.
 */
#include "core/presentation/MachineRun.h"

#include "core/app/async/CompletedAsyncProcess.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Log.h"
#include "engine/fsm/Fsm.h"

#include <utility>

namespace Morvane::Core {

void MachineRun::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

void MachineRun::Select(const AssetReference<Engine::Template>& machine, const Engine::Object& user)
{
    _template = machine;
    if (!IsSelected())
        Engine::Log::Error("There is no machine to play", &user);
}

void MachineRun::Clear()
{
    _template = {};
    _load = nullptr;
}

AsyncProcess MachineRun::Load()
{
    if (!IsSelected())
        return CompletedAsyncProcess::GetInstance();
    _load = _template.LoadAsync();
    return _load;
}

Engine::Routine MachineRun::Play(Engine::SceneObject& owner, std::string startEvent)
{
    // A copy of its own, so that Clear can empty the member while this routine is still playing.
    const auto load = _load;
    if (!load || !load->GetAsset()) {
        if (IsSelected())
            Engine::Log::Error(_template.GetName() + " can't be played: it has not been loaded");
        co_return;
    }
    _played = _instantiator->Instantiate(load->GetAsset()->GetRoot(), &owner);
    const auto machine = _played->Get<Engine::Fsm>();
    machine->SendEvent(std::move(startEvent));
    // The reference is tested first, as the machine may be gone before it finishes, for example
    // after Stop.
    co_await Engine::Until([&] { return !machine || machine->IsFinished(); });
    Stop();
}

// The member is emptied before the disposal begins, so a nested Stop doesn't get the same object
// again.
void MachineRun::Stop() { _instantiator->DisposeGameObject(std::exchange(_played, nullptr)); }

}
