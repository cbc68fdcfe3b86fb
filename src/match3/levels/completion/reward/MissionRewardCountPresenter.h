#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;

/// Shows what the level pays when it is won, without any bonus.
class MissionRewardCountPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<MissionRewardCountPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<Engine::TextLabel> _coinsText;

    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
};

}
