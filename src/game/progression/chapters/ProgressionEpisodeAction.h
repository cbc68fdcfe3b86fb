#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/chapters/ProgressionEpisodeData.h"

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Game {

class ProgressionManager;

/// An episode in the machine of its chapter. It lasts until the episode's completion event.
class ProgressionEpisodeAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ProgressionEpisodeAction>& type);

    const Engine::AssetRef<ProgressionEpisodeData>& GetAsset() const { return _asset; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;
    void OnExit() override { _completion.End(); }
    void OnEpisodeFSMFinished();

    Engine::AssetRef<ProgressionEpisodeData> _asset;
    float _currentProgressValue = 0; ///< how much of the chapter is done when the episode is
    Engine::AssetRef<Core::DataVariableAssetFloat> _petProgression;

    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Subscription _completion;
};

}
