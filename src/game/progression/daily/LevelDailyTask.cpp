/*
 * Gives a task an agent for as long as a Match3 state is loaded: created through the level's
 * instantiator on loading, and disposed of through that of the level being unloaded.
 */
#include "game/progression/daily/LevelDailyTask.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/start/GameStatesSystem.h"

#include <utility>

namespace Morvane::Game {

using States = Core::GameStatesSystem::States;

void LevelDailyTask::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_gameStatesSystem); }

void LevelDailyTask::Init()
{
    _gameStatesSystem->Loaded.Add(States::Match3, this, &LevelDailyTask::OnLevelLoaded);
    _gameStatesSystem->UnLoaded.Add(States::Match3, this, &LevelDailyTask::OnLevelUnLoaded);
}

void LevelDailyTask::OnLevelLoaded(Core::GameStatesAgent& level) { _agent = CreateAgent(level.GetInstantiator()); }

void LevelDailyTask::OnLevelUnLoaded(Core::GameStatesAgent& level)
{
    // _agent is emptied before the disposal, and without an agent there is nothing to do.
    if (const auto agent = std::exchange(_agent, nullptr))
        level.GetInstantiator().DisposeObject(*agent);
}

}
