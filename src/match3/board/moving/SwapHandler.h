#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class ILevelTimer;

/// The level's time begins with the player's first swipe or double tap, whatever comes of it.
class SwapHandler final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void OnFirstMove();

    Engine::Ref<ILevelTimer> _levelTimer;
};

}
