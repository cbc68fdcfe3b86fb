/*
 * Runs the game's services and one level scene at a time, frame by frame, without a window. The
 * constructor sets up log, data folder and clock, then loads the services and waits for them.
 * OpenLevel loads the level's asset and then its scene; while that loads, the handler for the
 * Match3 state hands the new container to LevelOpening. Waiting is done by Finish, which steps the
 * world itself.
 */
#include "support/HeadlessGame.h"

#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/start/GameStatesSystem.h"
#include "engine/Random.h"
#include "engine/content/AssetStore.h"
#include "engine/platform/DataFolder.h"
#include "match3/levels/LevelBuilder.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/completion/UnplayableLevelHandler.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "support/Tutorials.h"

namespace Morvane::Match3 {

namespace {

    const std::string ServicesScene = "scenes/global";
    const std::string LevelScene = "scenes/match3";

    Core::DependencyContainer& GetContainer(const std::string& scene)
    {
        return Core::ProjectContext::GetInstance().GetSceneContext(scene).GetContainer();
    }

}

HeadlessGame::HeadlessGame()
{
    // The sink it replaces is kept in _log, to pass on warnings and errors and to be put back at
    // the end.
    _log = Engine::Log::SetSink([this](const Engine::LogEntry& entry) {
        if (entry.Level == Engine::LogLevel::Error)
            _lastError = entry.Text;
        if (entry.Level != Engine::LogLevel::Information)
            _log(entry);
    });
    Engine::DataFolder::Set(_saves.Path);
    Engine::Clock::SetFixedStep(1 / 60.f);
    _world = std::make_unique<Engine::World>();
    SkipTutorials();

    _loading = Core::ProjectContext::GetInstance().GetContainer().Resolve<Core::LoadingSystem>();
    _services = _loading->LoadSceneAdditive(
        ServicesScene, Core::SceneInitializationMode::InitAndActivate, Core::LoadingPriority::High);
    Finish(_services.GetLoadProcess());
    _levels = GetContainer(ServicesScene).Resolve<LevelSystem>();

    using States = Core::GameStatesSystem::States;
    // Added once, this runs for each level scene that loads. Failures are subscribed to before
    // LevelOpening is raised.
    GetContainer(ServicesScene)
        .Resolve<Core::GameStatesSystem>()
        ->Loaded.Add(States::Match3, Engine::Handler<Core::GameStatesAgent&>([this](Core::GameStatesAgent&) {
            auto& level = GetContainer(LevelScene);
            _level = level;
            _subscriptions.push_back(level.Resolve<LevelBuilder>()->LevelFailed.Add([this] { OnLevelFailed(); }));
            _subscriptions.push_back(
                level.Resolve<GenerationSystem>()->FieldGenerationFailed.Add([this] { OnLevelFailed(); }));
            LevelOpening.Raise(level);
        }));
}

HeadlessGame::~HeadlessGame()
{
    _world->QuitApplication();
    // The services are let go while their world still exists.
    _services.Release();
    _world.reset();
    Engine::Clock::SetFixedStep({});
    Engine::Log::SetSink(_log);
}

void HeadlessGame::OpenLevel(const LevelReference& level, uint32_t seed)
{
    _failure.clear();
    // These belong to the last level's scene, which is about to be replaced.
    _subscriptions.clear();
    _levels->DisposeLevelAsset();
    Finish(_levels->LoadLevelAsset(level));
    // Seeding comes after the asset is loaded, so that random numbers drawn during that load don't
    // shift the level's own.
    Engine::Random::SetSeed(seed);
    Finish(_levels->LoadLevelScene(Core::LoadingScreenType::None));
    if (_failure.empty())
        return;
    _world->Find<UnplayableLevelHandler>()->SetEnabled(false); // which would go home now
    throw Engine::InvalidOperationError(_failure);
}

/// A board that could not be built can't be filled either.
void HeadlessGame::OnLevelFailed()
{
    // The first failure is the cause, so later ones don't overwrite it.
    if (_failure.empty())
        _failure = _lastError;
}

void HeadlessGame::Step()
{
    _world->Frame();
    Stepped.Raise();
}

void HeadlessGame::Finish(const Core::AsyncProcess& process)
{
    while (process->IsWaiting())
        Step();
    // An error inside the process reaches the caller as if it had been thrown here.
    if (process->GetError())
        std::rethrow_exception(process->GetError());
}

}
