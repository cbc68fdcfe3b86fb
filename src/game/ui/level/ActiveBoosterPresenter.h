#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Ref.h"

#include <vector>

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Match3 {
class BaseBoosterSystem;
class GloveSystem;
}

namespace Morvane::Game {

/// Tells which booster the player has in his hand, from when he takes it until it acts or is put back. The hub beside
/// it shows the booster.
class ActiveBoosterPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ActiveBoosterPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    void OnTakenOrPutBack(const Match3::BaseBoosterSystem& system, bool isTaken);
    void Hide();

    Engine::Ref<Core::SimpleAnimation> _animation;

    std::vector<Engine::Ref<Match3::BaseBoosterSystem>> _boosters;
    Engine::Ref<Match3::GloveSystem> _glove;
    std::vector<Engine::Subscription> _subscriptions;
    bool _isShown = false;
};

}
