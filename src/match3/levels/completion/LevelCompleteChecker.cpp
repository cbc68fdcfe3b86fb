/*
 * Keeps a saved list of the GUIDs of won levels and raises LevelCompleted at a level's first win.
 * Loading the Match3 state notes the level and creates a LevelSuccessAgent through that state's
 * instantiator. The agent's event leads to OnLevelSucceeded, and unloading disposes of the agent.
 */
#include "match3/levels/completion/LevelCompleteChecker.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/start/GameStatesSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/levels/completion/LevelSuccessAgent.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelCompleteChecker);

void LevelCompleteChecker::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup, _gameStatesSystem, _currentLevel);
}

void LevelCompleteChecker::Init()
{
    using States = Core::GameStatesSystem::States;
    _saveGroup->RegisterSynchronizable("LevelCompleteChecker", *this);
    _gameStatesSystem->Loaded.Add(States::Match3, this, &LevelCompleteChecker::OnMatch3Loaded);
    _gameStatesSystem->UnLoaded.Add(States::Match3, this, &LevelCompleteChecker::OnMatch3Unloaded);
}

void LevelCompleteChecker::Sync(Core::State& state) { state.Sync("Completed", _completed); }

bool LevelCompleteChecker::IsLevelCompleted(const LevelReference& level) const
{
    return IsCompleted(level.GetAssetGuid());
}

bool LevelCompleteChecker::IsCompleted(const std::string& guid) const
{
    // A linear search; OnLevelSucceeded uses it too, to check before adding.
    return std::ranges::find(_completed, guid) != _completed.end();
}

void LevelCompleteChecker::OnMatch3Loaded(Core::GameStatesAgent& agent)
{
    _level = _currentLevel->GetCurrentLevelReference();
    _successAgent =
        agent.GetInstantiator().InstantiateObject<LevelSuccessAgent>(LevelSucceededEventReceivingOrder::LevelSystem);
    _successAgent->LevelSucceeded.Add(this, &LevelCompleteChecker::OnLevelSucceeded);
}

void LevelCompleteChecker::OnMatch3Unloaded(Core::GameStatesAgent& agent)
{
    // Emptied before the disposal, so a second unload finds nothing to dispose of.
    if (const auto successAgent = std::exchange(_successAgent, nullptr))
        agent.GetInstantiator().DisposeObject(*successAgent);
}

void LevelCompleteChecker::OnLevelSucceeded()
{
    const auto guid = _level.GetAssetGuid();
    // A replayed level that was won before stops here: no second entry and no event.
    if (IsCompleted(guid))
        return;
    // Added before the event, so a handler that asks IsLevelCompleted already gets true.
    _completed.push_back(guid);
    LevelCompleted.Raise(guid);
}

}
