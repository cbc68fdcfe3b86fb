/*
 * Runs the joint effect of two special chips from planning to its end, while derived classes
 * supply the effect itself. Scheduling consumes both chips and plans the effect; cancelling the
 * source's impact takes the plan back. Around the impact the combination is a controller on both
 * chips, so a hit on either arrives in OnImpact, which sends the source's hit to PerformEffect and
 * the other to OnTargetHit. Completion waits for the impacts first and then for the effect.
 */
#include "match3/specials/SpecialPairCombination.h"

#include "engine/Transform.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/SpecialChipComponent.h"
#include "match3/specials/WickEffectsVisibilityController.h"

namespace Morvane::Match3 {

namespace {

    void SetAutoActivation(const Engine::Ref<ChipComponent>& chip, bool isEnabled)
    {
        // A missing chip, or one that isn't special, is passed over, so the cancelling handlers
        // may call this without a test of their own.
        if (const auto special = chip ? chip->GetObject().Get<SpecialChipComponent>() : nullptr)
            special->SetAutoActivationEnabled(isEnabled);
    }

}

SpecialPairCombination::SpecialPairCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, SpecialPairCombinationProvider& provider)
    : BaseSourceChipMoveCombination(source, target, provider.GetCellProcessType())
    , _provider(provider)
{
}

Combination::Impacts SpecialPairCombination::ScheduleImpact()
{
    // Both chips must exist here. The source's impact is put in front and the target's at the
    // back, and the handlers below rely on that order.
    Impacts impacts { Consume(*GetSource()), Consume(*GetTarget()) };
    impacts.front()->Cancelling.Add(this, &SpecialPairCombination::OnSourceCancelling);
    impacts.back()->Cancelling.Add(this, &SpecialPairCombination::OnTargetCancelling);
    PlanEffect(GetCellTo().GetGridPosition());
    // This has to follow both the subscription and PlanEffect: cancelling runs OnSourceCancelling,
    // which calls CancelEffect on what was planned.
    if (GetSource()->Impacts.IsConsumed()) // it has gone off by itself
        impacts.front()->Cancel();
    return impacts;
}

std::shared_ptr<Impact> SpecialPairCombination::Consume(ChipComponent& chip) const
{
    SetAutoActivation(chip, false);
    return chip.Impacts.ScheduleConsumption(_provider.GetActivationImpactType());
}

void SpecialPairCombination::OnSourceCancelling()
{
    SetAutoActivation(GetSource(), true);
    CancelEffect();
}

// The effect hangs on the source alone, so here only the target's auto activation comes back.
void SpecialPairCombination::OnTargetCancelling(Impact&) { SetAutoActivation(GetTarget(), true); }

void SpecialPairCombination::OnBeforeImpact()
{
    for (const auto& chip : { GetSource(), GetTarget() })
        if (chip)
            chip->Impacts.AddController(*this);
}

void SpecialPairCombination::OnAfterImpact()
{
    // Mirrors OnBeforeImpact; either chip may be gone by now.
    for (const auto& chip : { GetSource(), GetTarget() })
        if (chip)
            chip->Impacts.RemoveController(*this);
}

IImpactController::Answer SpecialPairCombination::OnImpact(
    ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    const auto view = chip.GetPresenter();
    if (const auto wick = view ? view->GetViewObject().Get<WickEffectsVisibilityController>() : nullptr)
        wick->StopParticles();
    return GetSource() == &chip ? PerformEffect(impactEnd) : OnTargetHit(impactEnd);
}

Engine::Routine SpecialPairCombination::WaitForCompletion(Impacts impacts)
{
    co_await Combination::WaitForCompletion(std::move(impacts));
    co_await Engine::Until([this] { return IsEffectOver(); });
}

Engine::Vector3 SpecialPairCombination::GetCenter() const { return GetCellTo().GetTransform().GetPosition(); }

Engine::Ref<Engine::SceneObject> SpecialPairCombination::ShowEffect(
    const Engine::Ref<Engine::SceneObject>& effect) const
{
    if (!effect)
        return nullptr;
    return _provider.GetInstantiator().Instantiate(*effect, GetCenter());
}

}
