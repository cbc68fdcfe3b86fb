#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class ILevelTimer;
class LevelStartNotifier;

/// The level's time begins with the player's first swipe or double tap, whatever comes of it, or with the first move
/// made in another way.
class SwapHandler final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void OnFirstMove();

    Engine::Ref<ILevelTimer> _levelTimer;
    Engine::Ref<LevelStartNotifier> _levelStartNotifier;
};

}
