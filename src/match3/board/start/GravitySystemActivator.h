/*
 * A step without settings or waiting: it needs its gravity system injected before it is entered,
 * and is over as soon as it is.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Match3 {

class GravitySystem;

/// From now on chips fall.
class GravitySystemActivator final : public Engine::FsmStep, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<GravitySystem> _gravitySystem;
};

}
