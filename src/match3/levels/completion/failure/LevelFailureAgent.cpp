#include "match3/levels/completion/failure/LevelFailureAgent.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Match3 {

void LevelFailureAgent::InjectDependencies(Core::DependencyContainer& container)
{
    _levelCompletionSystem = container.Resolve<LevelCompletionSystem>();
    _levelStartNotifier = container.Resolve<LevelStartNotifier>();
    _levelCompletionSystem->AddLevelEndedEventHandler(
        { this, &LevelFailureAgent::OnLevelEnded }, LevelEndedEventReceivingOrder::LevelFailureSystem);
    _levelCompletionSystem->AddLevelSucceededEventHandler(
        { this, &LevelFailureAgent::OnLevelSucceeded }, LevelSucceededEventReceivingOrder::LevelFailureSystem);
    _levelStartNotifier->LevelStarted.Add(this, &LevelFailureAgent::OnLevelStarted);
}

void LevelFailureAgent::OnLevelStarted() { _system->OnLevelStarted(); }
void LevelFailureAgent::OnLevelSucceeded() { _system->OnLevelSucceeded(); }

void LevelFailureAgent::OnLevelEnded(bool isSuccessful, LevelResult)
{
    if (!isSuccessful)
        _system->OnLevelFailed();
}

}
