/*
 * Flies a chip's detached view to a transform that is looked up by id, instead of to the view of a
 * goal. The base calls Prepare when the flight is activated and FindTarget at take-off, and does
 * the moving and landing.
 */
#include "match3/presentation/hud/flights/BonusRewardRequirementFlightPresenter.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BonusRewardRequirementFlightPresenter);

void BonusRewardRequirementFlightPresenter::Describe(Engine::TypeBuilder<BonusRewardRequirementFlightPresenter>& type)
{
    using Self = BonusRewardRequirementFlightPresenter;
    type.Base<GoalFlightPresenter>()
        .Field("_bonusRewardMoveFinishPointId", &Self::_bonusRewardMoveFinishPointId)
        .Field("_effectOnImpact", &Self::_effectOnImpact);
}

void BonusRewardRequirementFlightPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves what the rest of the flight depends on.
    GoalFlightPresenter::InjectDependencies(container);
    container.Resolve(_transformLookupSystem);
}

Engine::Ref<IChipPresenter> BonusRewardRequirementFlightPresenter::Prepare(ChipComponent& chip)
{
    const auto view = TakeView(chip);
    // This comes after TakeView, which has moved this object to the view, so the effect appears
    // where the picture is. Without a view it appears at the chip's position, set by Activate.
    if (_effectOnImpact)
        GetInstantiator().Instantiate(*_effectOnImpact, GetTransform().GetPosition());
    return view;
}

std::optional<Engine::Vector3> BonusRewardRequirementFlightPresenter::FindTarget()
{
    const auto target = _transformLookupSystem->FindTransform(_bonusRewardMoveFinishPointId);
    // Without a target the base lands at once, and the goal is still counted.
    return target ? std::optional(target->GetPosition()) : std::nullopt;
}

}
