#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Game {

class OffersManager;

/// Lasts until the player has seen the offers that are due.
class ActivityActionPromoteOffers final : public Engine::FsmStep, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<OffersManager> _offersManager;
};

}
