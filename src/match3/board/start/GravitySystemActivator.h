#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Match3 {

class GravitySystem;

/// From now on chips fall.
class GravitySystemActivator final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<GravitySystemActivator>&) { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<GravitySystem> _gravitySystem;
};

}
