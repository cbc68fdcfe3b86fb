/*
 * Leaves the chip's view in place and creates a projectile from a prefab at take-off, which the
 * base then moves to the goal.
 */
#include "match3/presentation/hud/flights/ConsumptionRequirementProjectilePresenter.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ConsumptionRequirementProjectilePresenter);

void ConsumptionRequirementProjectilePresenter::Describe(
    Engine::TypeBuilder<ConsumptionRequirementProjectilePresenter>& type)
{
    type.Base<GoalFlightPresenter>().Field(
        "_projectilePrefab", &ConsumptionRequirementProjectilePresenter::_projectilePrefab);
}

Engine::Ref<IChipPresenter> ConsumptionRequirementProjectilePresenter::Prepare(ChipComponent& chip)
{
    // Not detached: the base only needs it to play the take-off animation.
    return chip.GetPresenter();
}

void ConsumptionRequirementProjectilePresenter::OnTakenOff()
{
    // As a child of this object it travels along. It has to exist before ShrinkToGoal, which
    // scales the children.
    GetInstantiator().Instantiate(*_projectilePrefab, {}, &GetObject(), Engine::Placement::KeepLocal);
}

}
