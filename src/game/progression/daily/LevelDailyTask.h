#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "game/progression/daily/BaseDailyTask.h"

namespace Morvane::Core {
class GameStatesAgent;
class GameStatesSystem;
}

namespace Morvane::Game {

/// A task that counts something in each level that the player wins.
class LevelDailyTask : public BaseDailyTask, public Core::IInjectable, public Core::IInitable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnLevelLoaded(Core::GameStatesAgent& level);
    void OnLevelUnLoaded(Core::GameStatesAgent& level);
    /// Makes what reports a won level of that scene. It goes with the scene.
    virtual std::shared_ptr<Engine::Object> CreateAgent(Core::Instantiator& level) = 0;

    Engine::Ref<Core::GameStatesSystem> _gameStatesSystem;
    std::shared_ptr<Engine::Object> _agent;
};

}
