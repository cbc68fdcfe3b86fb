/*
 * Moves the player on after a won level. The base subscribes to the level's end in Init and calls
 * GoOn on success; the two final classes differ in the loading sequence they start there.
 */
#include "match3/levels/completion/LevelSuccessHandler.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "match3/levels/completion/LevelCompletionSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelSuccessHandler);
REGISTER_TYPE(LoadNextLevelOnSuccessLevelEnd);

void BaseLevelSuccessHandler::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelCompletionSystem);
}

void BaseLevelSuccessHandler::Init()
{
    _levelCompletionSystem->AddLevelEndedEventHandler(
        { this, &BaseLevelSuccessHandler::OnLevelEnded }, LevelEndedEventReceivingOrder::LevelSuccessHandler);
}

void BaseLevelSuccessHandler::OnLevelEnded(bool isSuccessful)
{
    // A lost level sets off nothing here.
    if (isSuccessful)
        GoOn();
}

void LevelSuccessHandler::InjectDependencies(Core::DependencyContainer& container)
{
    // Without this call, Init would have no completion system to subscribe to.
    BaseLevelSuccessHandler::InjectDependencies(container);
    container.Resolve(_loadingSequenceMeta);
}

void LevelSuccessHandler::GoOn() { _loadingSequenceMeta->LoadLocation(); }

void LoadNextLevelOnSuccessLevelEnd::InjectDependencies(Core::DependencyContainer& container)
{
    // The base's own reference is filled here, before Init needs it.
    BaseLevelSuccessHandler::InjectDependencies(container);
    container.Resolve(_loadingSequenceM3);
}

void LoadNextLevelOnSuccessLevelEnd::GoOn() { _loadingSequenceM3->LoadNextMatch3Level(); }

}
