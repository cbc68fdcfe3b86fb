#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class LevelRewardPresenter;

/// Takes its object away when the player cuts the end of the level short.
class LevelRewardSequenceSkipDisposer final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void DisposeObject();

    Engine::Ref<LevelRewardPresenter> _levelRewardPresenter;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
