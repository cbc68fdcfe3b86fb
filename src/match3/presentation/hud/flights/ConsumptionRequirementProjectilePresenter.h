#pragma once

#include "match3/presentation/hud/flights/GoalFlightPresenter.h"

namespace Morvane::Match3 {

/// Something else flies to the goal; the chip's picture stays behind.
class ConsumptionRequirementProjectilePresenter final : public GoalFlightPresenter {
public:
    static void Describe(Engine::TypeBuilder<ConsumptionRequirementProjectilePresenter>& type);

private:
    Engine::Ref<IChipPresenter> Prepare(ChipComponent& chip) override;
    void OnTakenOff() override;

    Engine::Ref<Engine::SceneObject> _projectilePrefab;
};

}
