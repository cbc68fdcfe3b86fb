#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Ref.h"

namespace Morvane::Engine {
class SceneObject;
class Slider;
class TextLabel;
}

namespace Morvane::Game {

class LevelPackRewardsController;

/// Shows how far it is to the next gift on the way through the levels. Gone when there is none.
class LevelPackRewardProgressPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LevelPackRewardProgressPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override { Show(); }
    void Show();

    Engine::Ref<Engine::SceneObject> _view;
    Engine::Ref<Engine::Slider> _slider;
    Engine::Ref<Engine::TextLabel> _text;
    Engine::Ref<Engine::SceneObject> _ahead; ///< the gift while it is not earned
    Engine::Ref<Engine::SceneObject> _earned;

    Engine::Ref<LevelPackRewardsController> _levelPackRewards;
    Engine::Subscription _taken;
};

}
