#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/content/Template.h"
#include "engine/fsm/Fsm.h"

namespace Morvane::Core {
class DataVariablesManager;
class InputLockSystem;
class Instantiator;
}

namespace Morvane::Game {

class ProgressionManager;

/// Plays the current episode at home: its machine is made with the scene, started when the player sees it, and
/// followed by the next episode's.
class ExecutionFSMController final : public Core::BaseBehaviour,
                                     public Core::IInjectable,
                                     public Core::IInitable,
                                     public Core::ISceneLoadable,
                                     public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ExecutionFSMController>& type);

    /// The episode's machine, for whoever has an event for it. None between two episodes.
    Engine::Ref<Engine::Fsm> GetExecution() const { return _fsm; }
    /// The event waits for an episode that listens to it, and the token is held until then. Only the last such call
    /// counts.
    void SendWhenHeard(std::string event, Core::Token held);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    Core::AsyncProcess Load() override;
    void OnEnabled() override { Start(Execute()); }
    void Dispose() override;

    /// Gives what the machine's steps still load.
    Core::AsyncProcess MakeMachine(const Engine::AssetRef<Engine::Template>& machine);
    void RemoveMachine();
    Engine::Routine Execute();
    void OnProgressionEpisodeChanged();
    Engine::Routine ExecuteNext();
    Engine::Routine Send(std::string event, Core::Token held);

    Engine::AssetRef<Core::DataVariableAssetEvent> _executionCompletedEventAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _progressionEpisodeChangedEventAsset;

    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::DataEvent<>> _episodeChanged;
    Engine::Ref<Core::InputLockSystem> _inputLockSystem;
    Engine::Ref<Engine::Fsm> _fsm;
    Engine::RoutineHandle _sending;
};

}
