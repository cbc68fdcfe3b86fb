#pragma once

#include "core/app/async/BaseAsyncProcess.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/chapters/ProgressionChapterData.h"

namespace Morvane::Core {
class DataVariablesManager;
class Instantiator;
}

namespace Morvane::Game {

class ProgressionEpisodeAction;
class ProgressionManager;

/// A chapter in the machine that leads through the story. It lasts until the chapter's completion event.
class ProgressionChapterAction final : public Engine::FsmStep, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ProgressionChapterAction>& type);

    const Engine::AssetRef<ProgressionChapterData>& GetAsset() const { return _asset; }

    /// Makes the chapter's own machine and puts it into the chapter's current episode.
    Core::AsyncProcess LoadChapter();
    void UnloadChapter();
    /// None while the chapter is not loaded.
    Engine::Ref<ProgressionEpisodeAction> FindActualEpisodeAction() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { _chapter = nullptr; }
    void OnEnter() override;
    void OnExit() override { _completion.End(); }

    void MakeMachine(const Engine::AssetRef<Engine::Template>& machine);
    Engine::Ref<ProgressionEpisodeAction> FindEpisode(const std::string& guid) const;
    Engine::Routine SwitchChapter();

    Engine::AssetRef<ProgressionChapterData> _asset;

    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Engine::SceneObject> _chapter; ///< carries the chapter's machine
    Engine::Subscription _completion;
};

}
