#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class LevelDurationTimer;

/// The level's time stands still while this object is shown.
class TimerPauseAgent final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::Ref<LevelDurationTimer> _timer;
};

}
