#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;

/// Shows the bonus that the level pays in any case.
class BonusRewardAmountBasePresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BonusRewardAmountBasePresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<Engine::TextLabel> _text; ///< its own one without a choice

    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
};

}
