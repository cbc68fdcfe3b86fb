/*
 * Connects the level's own events with the failure system while dependencies are injected. A
 * success goes straight to the system, whereas an ended level passes through the agent first,
 * which lets only losses on.
 */
#include "match3/levels/completion/failure/LevelFailureAgent.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Match3 {

void LevelFailureAgent::InjectDependencies(Core::DependencyContainer& container)
{
    const auto completion = container.Resolve<LevelCompletionSystem>();
    completion->AddLevelEndedEventHandler(
        { this, &LevelFailureAgent::OnLevelEnded }, LevelEndedEventReceivingOrder::LevelFailureSystem);
    completion->AddLevelSucceededEventHandler({ _system.Get(), &LevelFailureSystem::OnLevelSucceeded },
        LevelSucceededEventReceivingOrder::LevelFailureSystem);
    container.Resolve<LevelStartNotifier>()->LevelStarted.Add(_system.Get(), &LevelFailureSystem::OnLevelStarted);
}

void LevelFailureAgent::OnLevelEnded(bool isSuccessful)
{
    // A won level reaches the system through the success handler, so it is dropped here.
    if (!isSuccessful)
        _system->OnLevelFailed();
}

}
