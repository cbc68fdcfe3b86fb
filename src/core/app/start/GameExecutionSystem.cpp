/*
 * Decides at the start which handler runs the game, going by the option executionMode. Handlers
 * register under one mode each; OnStart parses the program's arguments, lets FindWanted look for a
 * match and otherwise turns to the default handler. DefaultSceneLoadingHandler makes itself that
 * default while its dependencies are injected, so this has to happen before OnStart.
 */
#include "core/app/start/GameExecutionSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Guarded.h"
#include "core/app/scenes/LoadingSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(GameExecutionSystem);
REGISTER_TYPE(DefaultSceneLoadingHandler);

void GameExecutionSystem::Register(IGameExecutionHandler& handler)
{
    const auto mode = handler.GetExecutionArgument();
    // The first handler of a mode keeps its place; a later one is refused and logged with both
    // names.
    if (_executives.Add(int(mode), handler))
        return;
    Engine::Log::Error("IGameExecutionHandler '" + (*_executives.Find(int(mode)))->GetDebugName() +
            "' already registered to '" + Engine::GetEnumName(mode) + "'. Attempt from " + handler.GetDebugName(),
        this);
}

void GameExecutionSystem::Unregister(const IGameExecutionHandler& handler)
{
    const auto* registered = _executives.Find(int(handler.GetExecutionArgument()));
    // Compares the handler too, not just the mode: one that was refused by Register must not
    // remove the one that holds the place.
    if (registered && *registered == &handler)
        _executives.Remove(int(handler.GetExecutionArgument()));
}

void GameExecutionSystem::OnStart()
{
    // Declared outside the guarded call, so that it is simply empty when ParseArguments throws,
    // for instance on a name given twice. FindWanted then finds nothing and the default handler
    // gets its turn.
    ExecutionArguments options;
    Guarded(this, [&] { options = ParseArguments(ProgramArguments); });
    if (const auto handler = FindWanted(options)) {
        Engine::Log::Information("GameExecutionSystem: Do execution by '" + handler->GetDebugName() + "' executive");
        handler->Handle(options);
        return;
    }
    Engine::Log::Information("GameExecutionSystem: Do execution by Default executive");
    // Without a default handler no scene is loaded from here, and the log line above is the only
    // trace.
    if (_defaultHandler)
        _defaultHandler->Handle(options);
}

Engine::Ref<IGameExecutionHandler> GameExecutionSystem::FindWanted(const ExecutionArguments& options) const
{
    const auto* wanted = options.Find("executionMode");
    if (!wanted)
        return {};
    for (const auto& [mode, handler] : _executives) {
        // The option has to match the enum's name exactly, including upper and lower case. An
        // unknown name matches no handler and so ends at the default one.
        if (Engine::GetEnumName(GameExecutionArgument(mode)) != *wanted)
            continue;
        // A handler that declines is logged and passed over, which also leads to the default one,
        // as no other handler has the same mode.
        if (handler->CanBeHandled())
            return handler;
        Engine::Log::Warning(
            "GameExecutionSystem: Wanted to execute '" + handler->GetDebugName() + "' executive, but it can't handle");
    }
    return {};
}

void DefaultSceneLoadingHandler::Describe(Engine::TypeBuilder<DefaultSceneLoadingHandler>& type)
{
    type.Field("_sceneToLoad", &DefaultSceneLoadingHandler::_sceneToLoad)
        .Field("_loadingScreen", &DefaultSceneLoadingHandler::_loadingScreen);
}

void DefaultSceneLoadingHandler::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_loadingSystem);
    container.Resolve<GameExecutionSystem>()->SetDefaultExecutionHandler(this);
}

void DefaultSceneLoadingHandler::Handle(const ExecutionArguments&)
{
    _loadingSystem->LoadSceneSingle(_sceneToLoad->GetScenePath(), _loadingScreen);
}

}
