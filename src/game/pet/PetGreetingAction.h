#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Game {

class PetGreeting;

/// Lets the pet say what it thinks on the first visit of a day.
class PetGreetingAction final : public Engine::FsmStep, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<PetGreeting> _greeting;
};

}
