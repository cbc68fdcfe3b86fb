#pragma once

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/ResourceHandle.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "match3/levels/LevelReference.h"
#include "support/TemporaryFolder.h"

#include <memory>
#include <string>

namespace Morvane::Core {
class LoadingSystem;
}

namespace Morvane::Match3 {

class LevelSystem;

/// The game without a window, in steps of 1/60 s, with a data folder of its own. It has one level open at a time.
class HeadlessGame {
public:
    HeadlessGame();
    HeadlessGame(const HeadlessGame&) = delete;
    ~HeadlessGame();

    /// Opens the level's scene in place of the last one. When its board can't be made, throws the reason.
    /// The seed is for what levels leave to the game's own dice, such as the places of bells.
    void OpenLevel(const LevelReference& level, uint32_t seed = 1);

    void Step();

    /// What belongs to the level's scene.
    Core::DependencyContainer& GetLevelContainer() const { return *_level; }

    /// The scene's objects are being initialised: whoever listens now is the first to hear of everything.
    Engine::Event<Core::DependencyContainer&> LevelOpening;
    Engine::Event<> Stepped;

private:
    void Finish(const Core::AsyncProcess& process);
    void OnLevelFailed();

    TemporaryFolder _saves;
    std::string _lastError;
    std::string _failure; ///< why the open level has no board
    Engine::Log::Sink _log;
    std::unique_ptr<Engine::World> _world;

    Engine::Ref<Core::LoadingSystem> _loading;
    Core::ResourceHandle _services;
    Engine::Ref<LevelSystem> _levels;
    Engine::Ref<Core::DependencyContainer> _level; ///< of the scene that was opened last
    std::vector<Engine::Subscription> _subscriptions;
};

}
