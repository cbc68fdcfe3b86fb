/*
 * Attaches itself to chips as they are generated and, when an impact finds one consumed, starts a
 * count on the goals that want it. The goal hands out `counting`, a projectile may lock it, and
 * the release at the end of `Count` lets the goal count as soon as nobody else holds it.
 */
#include "match3/levels/requirements/GoalChipImpactController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/requirements/ChipGoalInstance.h"
#include "match3/levels/requirements/ChipTagToGameObjectFactory.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/IRequirementProjectile.h"
#include "match3/rules/generation/GenerationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GoalChipImpactController);

void GoalChipImpactController::Describe(Engine::TypeBuilder<GoalChipImpactController>& type)
{
    type.Field("_priority", &GoalChipImpactController::_priority)
        .Field("_chipGenerationHandlerOrder", &GoalChipImpactController::_chipGenerationHandlerOrder)
        .Field("_flights", &GoalChipImpactController::_flights);
}

void GoalChipImpactController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _generationSystem, _goalsSystem);
}

void GoalChipImpactController::Init()
{
    _generationSystem->AddChipGeneratedEventHandler(
        { this, &GoalChipImpactController::OnChipGenerated }, _chipGenerationHandlerOrder);
}

void GoalChipImpactController::OnChipGenerated(ChipComponent& chip) { chip.Impacts.AddController(*this); }

IImpactController::Answer GoalChipImpactController::OnImpact(
    ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    auto answer = Answer::Continue;
    if (!chip.Impacts.IsConsumed())
        return answer;
    // The loop doesn't stop at the first goal, so one chip can count for several.
    for (const auto& instance : _goalsSystem->GetGoals()) {
        auto* goal = dynamic_cast<ChipGoalInstance*>(instance.get());
        // `Count` stands last because it starts a change in the goal, which the checks before it
        // keep from goals that are disabled, reached or about to be.
        if (goal && goal->IsEnabled() && !goal->IsReachingOrReached() && goal->IsCounted(chip) &&
            Count(*goal, chip, impactEnd) == Answer::Exclusive)
            answer = Answer::Exclusive;
    }
    return answer;
}

IImpactController::Answer GoalChipImpactController::Count(
    ChipGoalInstance& goal, ChipComponent& chip, Core::Hold& impactEnd)
{
    auto counting = goal.CountConsumedChip();
    // With an empty hold there is nothing to count, so nothing may fly either.
    if (!counting)
        return Answer::Continue;
    const auto flight =
        _flights && goal.IsFlightNeeded() ? _flights->Create(*goal.GetRequiredChipTag(), *_instantiator) : nullptr;
    if (flight)
        flight->Get<IRequirementProjectile>()->Activate(chip, impactEnd, goal, counting);
    // Has to follow `Activate`: released earlier, the count would go through before the projectile
    // could lock it.
    counting.Release();
    return flight ? Answer::Exclusive : Answer::Continue;
}

}
