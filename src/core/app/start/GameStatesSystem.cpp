/*
 * Tracks which state scenes are alive and tells listeners as they come and go. Each agent adds
 * itself to the system's list in Init and takes itself out in Dispose, and raises the system's
 * matching event both times. The current state is that of the last agent in the list: with
 * Location initialised first and Match3 after it the answer is Match3, and Location again once the
 * Match3 agent is disposed.
 */
#include "core/app/start/GameStatesSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(GameStatesSystem);
REGISTER_TYPE(GameStatesAgent);

std::optional<GameStatesSystem::States> GameStatesSystem::GetCurrentState() const
{
    return _activeAgents.empty() ? std::nullopt : std::optional(_activeAgents.back()->GetState());
}

std::string_view ToAnalyticsId(GameStatesSystem::States state)
{
    switch (state) {
    case GameStatesSystem::States::Location:
        return "location";
    case GameStatesSystem::States::Match3:
        return "match3";
    }
    Engine::Log::Error("Invalid analytics value '" + std::to_string(int(state)) + "' for States enum.");
    return "";
}

void GameStatesAgent::Describe(Engine::TypeBuilder<GameStatesAgent>& type)
{
    type.Field("_state", &GameStatesAgent::_state);
}

void GameStatesAgent::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_gameStatesSystem, _instantiator);
}

void GameStatesAgent::Init()
{
    _gameStatesSystem->_activeAgents.emplace_back(this);
    _gameStatesSystem->Loaded.Invoke(_state, *this);
}

void GameStatesAgent::OnEnabled() { _gameStatesSystem->Activated.Invoke(_state, *this); }

void GameStatesAgent::Dispose()
{
    auto& agents = _gameStatesSystem->_activeAgents;
    if (const auto found = std::ranges::find(agents, this); found != agents.end())
        agents.erase(found);
    // Raised after the removal, so a listener that asks for the current state no longer gets this
    // agent's.
    _gameStatesSystem->UnLoaded.Invoke(_state, *this);
}

}
