/*
 * Changes two steps of the base flight: Prepare takes the chip's view along, and FindTarget looks
 * up a fixed finishing point. Everything between take-off and landing stays with
 * GoalFlightPresenter.
 */
#pragma once

#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"
#include "match3/presentation/hud/flights/GoalFlightPresenter.h"

namespace Morvane::Core {
class TransformLookupSystem;
}

namespace Morvane::Match3 {

/// The chip's own picture flies to where the level's rewards are collected.
class BonusRewardRequirementFlightPresenter final : public GoalFlightPresenter {
public:
    static void Describe(Engine::TypeBuilder<BonusRewardRequirementFlightPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Engine::Ref<IChipPresenter> Prepare(ChipComponent& chip) override;
    std::optional<Engine::Vector3> FindTarget() override;

    Engine::AssetRef<Core::TransformLookupId> _bonusRewardMoveFinishPointId;
    // Optional. It is created in Prepare, at the start of the flight and not at its end.
    Engine::Ref<Engine::SceneObject> _effectOnImpact;

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
};

}
