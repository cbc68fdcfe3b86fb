#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/presentation/MachineRun.h"
#include "engine/fsm/FsmStep.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;
class ILevelCompletionRule;
class LevelCompleteChecker;
class LevelFailureSystem;
class TutorialSelectionData;
enum class LevelCompletionState;

/// Plays the tutorial of the level that is being started, if it has one and was never won. When the level is decided,
/// there is nothing more to teach.
class TutorialSelectionFSMAction final : public Engine::FsmStep,
                                         public Core::IInjectable,
                                         public Core::IInitable,
                                         public Core::ISceneLoadable,
                                         public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<TutorialSelectionFSMAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    Core::AsyncProcess Load() override { return _tutorial.Load(); }
    void Dispose() override { _tutorial.Clear(); }
    void OnEnter() override;
    void OnExit() override { _tutorial.Clear(); }

    Engine::Routine Play();
    void OnLevelStateChanged(LevelCompletionState state);
    /// Nothing of the level is to begin any more.
    void OnLevelFailed();

    std::vector<Engine::AssetRef<TutorialSelectionData>> _configuration; ///< the first for the level counts
    std::string _startTutorialEventName;

    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
    Engine::Ref<LevelCompleteChecker> _levelCompleteChecker;
    Engine::Ref<ILevelCompletionRule> _completionRule;
    Engine::Ref<LevelFailureSystem> _failureSystem;
    Core::MachineRun _tutorial;
    Engine::RoutineHandle _playing;
};

}
