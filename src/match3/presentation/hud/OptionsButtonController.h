#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControl.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class SimpleAnimation;
enum class SimpleAnimationType;
}

namespace Morvane::Engine {
class Toggle;
}

namespace Morvane::Match3 {

/// The toggle beside it brings out the buttons that are rarely needed during a level. They go again by themselves when
/// the level goes on.
class OptionsButtonController final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<OptionsButtonController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;

    void OnToggled(bool isOn);
    void OnHidingControlChanged();
    void OnActivityControlChanged(Core::GameControl::State state);
    void Play(Core::SimpleAnimationType type);

    Core::GameControlRef _activityControl; ///< the toggle works only while this one is unlocked; always without it
    std::vector<Engine::Ref<Core::SimpleAnimation>> _childAnimations;
    std::vector<Core::GameControlRef> _hideOnModes; ///< when one of them is unlocked, the buttons go

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Engine::Toggle> _toggle;
};

}
