/*
 * Declares a step that is set up with a booster and waits for the system behind it.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "match3/specials/boosters/Booster.h"

namespace Morvane::Match3 {
class BaseBoosterSystem;
}

namespace Morvane::Game {

/// Lasts until the player has used a booster on the board.
class WaitForBoosterStrikeCompleted final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<WaitForBoosterStrikeCompleted>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<Match3::Booster> _booster;

    // Found through _booster, by the inventory item each system gives.
    Engine::Ref<Match3::BaseBoosterSystem> _boosterSystem;
};

}
