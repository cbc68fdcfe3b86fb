#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneLoad.h"
#include "core/app/scenes/SceneReference.h"
#include "core/app/start/ExecutionArguments.h"

#include <string>

namespace Morvane::Core {

class LoadingSystem;

/// What the game can be started for: `-executionMode=Match3Bot`.
enum class GameExecutionArgument { Default = 0, Match3Bot = 1 };

/// Starts the game in one mode.
class IGameExecutionHandler {
public:
    virtual ~IGameExecutionHandler() = default;
    virtual std::string GetDebugName() const = 0;
    virtual GameExecutionArgument GetExecutionArgument() const = 0;
    virtual bool CanBeHandled() const { return true; }
    virtual void Handle(const ExecutionArguments& options) = 0;
};

/// Decides on the first frame of the entry scene what the game does first.
class GameExecutionSystem final : public BaseBehaviour {
public:
    /// The words behind the program's path, set by whoever starts the program.
    static inline std::string ProgramArguments;

    /// One for each mode; a second one is refused.
    void Register(IGameExecutionHandler& handler);
    void Unregister(const IGameExecutionHandler& handler);
    /// For the default mode, and when no other handler can do it.
    void SetDefaultExecutionHandler(Engine::Ref<IGameExecutionHandler> handler) { _defaultHandler = handler; }

private:
    void OnStart() override;
    Engine::Ref<IGameExecutionHandler> FindWanted(const ExecutionArguments& options) const;

    Engine::OrderedMap<int, Engine::Ref<IGameExecutionHandler>> _executives;
    Engine::Ref<IGameExecutionHandler> _defaultHandler;
};

/// Starts the game by loading a scene behind a loading screen.
class DefaultSceneLoadingHandler final : public BaseBehaviour, public IGameExecutionHandler, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DefaultSceneLoadingHandler>& type);

    std::string GetDebugName() const override { return "DefaultSceneLoadingHandler"; }
    GameExecutionArgument GetExecutionArgument() const override { return GameExecutionArgument::Default; }
    void Handle(const ExecutionArguments& options) override;

private:
    void InjectDependencies(DependencyContainer& container) override;

    SceneReferenceRef _sceneToLoad;
    LoadingScreenType _loadingScreen = LoadingScreenType::Logo;

    Engine::Ref<LoadingSystem> _loadingSystem;
};

}
