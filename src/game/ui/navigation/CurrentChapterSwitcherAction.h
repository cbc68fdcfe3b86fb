#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Game {

class ProgressionManager;

/// Takes the player back to the chapter where his story goes on.
class CurrentChapterSwitcherAction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CurrentChapterSwitcherAction>& type);

    void SwitchChapter();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<ProgressionManager> _progressionManager;
};

}
