/*
 * Declares a state machine step that ties one tutorial to the life of a scene. Dependencies are
 * injected first, Init then selects, Load fetches what was selected, and OnEnter and OnExit play
 * and complete it. Dispose clears the run even if the step was never entered.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/presentation/MachineRun.h"
#include "core/presentation/tutorial/ConditionalTutorialData.h"
#include "engine/fsm/FsmStep.h"

#include <string>
#include <vector>

namespace Morvane::Core {

/// Plays the first of its tutorials that was due when the scene was set up.
class ConditionalTutorialFSMAction final : public Engine::FsmStep,
                                           public IInjectable,
                                           public IInitable,
                                           public ISceneLoadable,
                                           public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ConditionalTutorialFSMAction>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    // Depends on Init having made the selection, since it hands over no tutorial itself.
    AsyncProcess Load() override { return _tutorial.Load(); }
    void Dispose() override { _tutorial.Clear(); }
    void OnEnter() override;
    void OnExit() override;

    std::vector<Engine::AssetRef<ConditionalTutorialData>> _configuration; ///< the most important one first
    std::string _startTutorialEventName;

    Engine::Ref<ConditionalTutorialDataInstanceContainer> _instances;
    // Set by Init and null again after OnExit; null means there is nothing to play.
    Engine::Ref<ConditionalTutorialDataInstance> _selected;
    MachineRun _tutorial;
};

}
