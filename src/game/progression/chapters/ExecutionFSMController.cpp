/*
 * Runs the machine of the current episode. Load makes it from the episode's template, and Execute
 * sends its start event, waits for its end, removes it and raises the completion event. When the
 * progression announces another episode, both run again in that order. The routines share _fsm,
 * which may be emptied or replaced while one of them waits.
 */
#include "game/progression/chapters/ExecutionFSMController.h"

#include "core/app/async/CompletedAsyncProcess.h"
#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ExecutionFSMController);

void ExecutionFSMController::Describe(Engine::TypeBuilder<ExecutionFSMController>& type)
{
    type.Field("_executionCompletedEventAsset", &ExecutionFSMController::_executionCompletedEventAsset)
        .Field("_progressionEpisodeChangedEventAsset", &ExecutionFSMController::_progressionEpisodeChangedEventAsset);
}

void ExecutionFSMController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager, _instantiator, _dataVariablesManager, _inputLockSystem);
}

void ExecutionFSMController::Init()
{
    _episodeChanged = _dataVariablesManager->GetEventShared(_progressionEpisodeChangedEventAsset);
    _episodeChanged->Add(this, &ExecutionFSMController::OnProgressionEpisodeChanged);
}

void ExecutionFSMController::Dispose() { RemoveMachine(); }

/// Without an episode there is nothing to make; the next one announces itself.
Core::AsyncProcess ExecutionFSMController::Load()
{
    const auto episode = _progressionManager->GetCurrentEpisodeData();
    if (!episode)
        return Core::CompletedAsyncProcess::GetInstance();
    const auto load = episode->GetEpisodeFSMPrefab().LoadAsync();
    // The second step is a function because the asset can be read only after the first has
    // finished. The controller may be gone by then, so it is held by a reference that is checked.
    return Core::SequentialAsyncProcess::Start(
        { { [load] { return load; } }, { [controller = Engine::Ref(this), load]() -> Core::AsyncProcess {
             return controller ? controller->MakeMachine(load->GetAsset()) : nullptr;
         } } });
}

Core::AsyncProcess ExecutionFSMController::MakeMachine(const Engine::AssetRef<Engine::Template>& machine)
{
    // The old machine goes first, even when there is no new one; otherwise _fsm would be
    // overwritten and the old object left behind.
    RemoveMachine();
    if (!machine)
        return nullptr;
    const auto& object = _instantiator->Instantiate(machine->GetRoot(), &GetObject());
    _fsm = object.Get<Engine::Fsm>();
    const auto steps = object.Get<Core::ISceneLoadable>();
    return steps ? steps->Load() : nullptr;
}

void ExecutionFSMController::RemoveMachine()
{
    // The field is emptied before the object is disposed of, so a repeated call finds nothing to
    // do.
    if (const auto fsm = std::exchange(_fsm, nullptr))
        _instantiator->DisposeGameObject(fsm->GetObject());
}

Engine::Routine ExecutionFSMController::Execute()
{
    // A copy, because _fsm may come to point to the next episode's machine during the wait; this
    // routine must watch the one it started.
    const auto running = _fsm;
    if (!running)
        co_return;
    running->SendEvent(_progressionManager->GetCurrentEpisodeData()->GetEpisodeFSMStartEventName());
    co_await Engine::Until([running] { return !running || running->IsFinished(); });
    if (!running)
        co_return; // another episode has taken its place
    // Removal comes before the event, so listeners find no finished machine, and one they cause to
    // be made is not removed here.
    RemoveMachine();
    _dataVariablesManager->GetEventShared(_executionCompletedEventAsset)->Raise();
}

void ExecutionFSMController::SendWhenHeard(std::string event, Core::Token held)
{
    if (!GetObject().IsActive())
        return; // home is being left
    Stop(_sending);
    _sending = Start(Send(std::move(event), std::move(held)));
}

Engine::Routine ExecutionFSMController::Send(std::string event, Core::Token held)
{
    // _fsm is read afresh at each check, so the event can outlast several machines. The captured
    // string lives in the routine itself and stays valid across the wait.
    co_await Engine::Until([&] { return _fsm && _fsm->Hears(event); });
    const auto lock = _inputLockSystem->LockTargets(); // nothing else can be begun until the machine has heard it
    _fsm->SendEvent(event);
    // The input lock is a local and so lasts over this frame, until the routine ends.
    co_await Engine::NextFrame();
    held.Release();
}

// Loading takes time, so the handler starts a routine and returns at once.
void ExecutionFSMController::OnProgressionEpisodeChanged() { Start(ExecuteNext()); }

Engine::Routine ExecutionFSMController::ExecuteNext()
{
    co_await Engine::Finished(Load());
    co_await Execute();
}

}
