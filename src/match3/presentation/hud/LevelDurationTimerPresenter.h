#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Engine {
class Animator;
class TextLabel;
}

namespace Morvane::Match3 {

class LevelDurationTimer;

/// The time that is left of the level. An animator hears of the seconds, so that the last ones can stir it.
class LevelDurationTimerPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LevelDurationTimerPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnUpdate() override;

    Engine::Ref<Engine::TextLabel> _text;
    Engine::Ref<Engine::Animator> _animator;

    Engine::Ref<LevelDurationTimer> _timer;
    int _shownSeconds = -1;
};

}
