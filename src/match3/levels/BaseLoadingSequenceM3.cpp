/*
 * Starts a level by switching the game to the loading state of Match3 and then asking the level
 * system for the scene. Both systems come from InjectDependencies, which has to run before either
 * way of loading is used.
 */
#include "match3/levels/BaseLoadingSequenceM3.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/start/GameStatesSystem.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelSystem.h"

namespace Morvane::Match3 {

void BaseLoadingSequenceM3::Describe(Engine::TypeBuilder<BaseLoadingSequenceM3>& type)
{
    // The cast picks the overload without a parameter, which uses the Match3 loading screen; the
    // bare name would be ambiguous.
    type.Operation("LoadCurrentMatch3Level",
            static_cast<void (BaseLoadingSequenceM3::*)()>(&BaseLoadingSequenceM3::LoadCurrentMatch3Level))
        .Operation("LoadNextMatch3Level", &BaseLoadingSequenceM3::LoadNextMatch3Level);
}

void BaseLoadingSequenceM3::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelSystem, _gameStatesSystem);
}

void BaseLoadingSequenceM3::LoadCurrentMatch3Level(Core::LoadingScreenType screen)
{
    _gameStatesSystem->StartLoadingState(Core::GameStatesSystem::States::Match3);
    _levelSystem->LoadLevelScene(screen);
}

void BaseLoadingSequenceM3::LoadNextMatch3Level()
{
    _gameStatesSystem->StartLoadingState(Core::GameStatesSystem::States::Match3);
    _levelSystem->LoadNextLevelScene();
}

}
