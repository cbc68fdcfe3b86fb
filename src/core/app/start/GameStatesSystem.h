#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/EventDictionary.h"

#include <optional>
#include <string_view>
#include <vector>

namespace Morvane::Core {

class GameStatesAgent;
class Instantiator;

/// Whether the game is at the pet's home or in a level, and when the scene of a state comes and goes.
class GameStatesSystem final : public BaseBehaviour {
public:
    enum class States { Location = 1, Match3 = 2 };

    /// That of the latest scene that has not gone yet.
    std::optional<States> GetCurrentState() const;
    /// To be called before the state's scene is loaded.
    void StartLoadingState(States state) { Loading.Invoke(state); }

    EventDictionary<States> Loading;
    /// The scene's objects are initialised.
    EventDictionary<States, GameStatesAgent&> Loaded;
    /// Its content is switched on; again each time.
    EventDictionary<States, GameStatesAgent&> Activated;
    EventDictionary<States, GameStatesAgent&> UnLoaded;

private:
    friend class GameStatesAgent;

    std::vector<Engine::Ref<GameStatesAgent>> _activeAgents;
};

/// The name of the state in analytics.
std::string_view ToAnalyticsId(GameStatesSystem::States state);

/// Reports the state of its scene.
class GameStatesAgent final : public BaseBehaviour, public IInjectable, public IInitable, public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<GameStatesAgent>& type);

    GameStatesSystem::States GetState() const { return _state; }
    /// Spawns objects into the agent's scene.
    Instantiator& GetInstantiator() const { return *_instantiator; }

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void Dispose() override;

    GameStatesSystem::States _state = GameStatesSystem::States::Location;

    Engine::Ref<GameStatesSystem> _gameStatesSystem;
    Engine::Ref<Instantiator> _instantiator;
};

}
