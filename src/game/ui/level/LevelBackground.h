#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {
class ICurrentLevelInfoProvider;
}

namespace Morvane::Game {

/// Gives the picture beside it the background of the level that is being played, or that comes next.
class LevelBackground final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<Match3::ICurrentLevelInfoProvider> _levelInfoProvider;
};

}
