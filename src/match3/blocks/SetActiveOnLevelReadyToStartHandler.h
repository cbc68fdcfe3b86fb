/*
 * Declares a component that waits for the level start notifier and then enables another one chosen
 * in content.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class LevelStartNotifier;

/// Switches a component on when the board has appeared.
class SetActiveOnLevelReadyToStartHandler final : public Core::BaseBehaviour,
                                                  public Core::IInjectable,
                                                  public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<SetActiveOnLevelReadyToStartHandler>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // Subscribes to the notifier, so InjectDependencies has to run first.
    void Init() override;
    void OnLevelReadyToBeStarted();

    // Bound from content; needed as soon as the level is ready.
    Engine::Ref<Engine::Component> _component;

    Engine::Ref<LevelStartNotifier> _levelStartNotifier;
};

}
