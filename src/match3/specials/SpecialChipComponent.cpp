/*
 * Ties a special chip's own impacts to the impact that will end it. Scheduling of that impact
 * triggers PlanImpacts, its cancelling or rejection drops the plan through CancelPlan, and
 * OnImpact performs it once the chip is consumed. The flags keep planning, cancelling and going
 * off from overlapping, even when a subclass's plan leads back into this class.
 */
#include "match3/specials/SpecialChipComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"

#include <utility>

namespace Morvane::Match3 {

void SpecialChipComponent::Describe(Engine::TypeBuilder<SpecialChipComponent>& type)
{
    type.Field("_impactPriority", &SpecialChipComponent::_impactPriority);
}

void SpecialChipComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void SpecialChipComponent::Init()
{
    _chip = GetObject().Get<ChipComponent>();
    _chip->Impacts.AddController(*this);
    _chip->Impacts.IntoConsumptionScheduled.Add(this, &SpecialChipComponent::OnIntoConsumptionScheduled);
    _chip->Impacts.Cancelled.Add(this, &SpecialChipComponent::OnCancelled);
    _chip->Impacts.Rejected.Add(this, &SpecialChipComponent::OnRejected);
}

void SpecialChipComponent::Dispose()
{
    // The chip reference is already empty when CancelPlan runs, so CancelImpacts cannot count on
    // GetChip() here.
    if (const auto chip = std::exchange(_chip, nullptr))
        chip->Impacts.RemoveController(*this);
    CancelPlan();
}

void SpecialChipComponent::SetAutoActivationEnabled(bool isEnabled)
{
    // Switching on again plans nothing by itself; the next scheduled consumption does, or OnImpact
    // at the latest.
    _isAutoActivationEnabled = isEnabled;
    if (!isEnabled)
        CancelPlan();
}

void SpecialChipComponent::CancelPlan()
{
    _scheduledImpact = nullptr;
    // While PlanImpacts is still running only the flag is cleared; OnIntoConsumptionScheduled sees
    // that afterwards and cancels the finished plan.
    if (std::exchange(_isPlanned, false) && !_isPlanning)
        CancelImpacts();
}

/// The plan may hit a special chip that takes back what would end this one. It is dropped then, but only as a whole.
void SpecialChipComponent::OnIntoConsumptionScheduled(ChipComponent&, Impact& impact)
{
    if (!_isAutoActivationEnabled || _scheduledImpact || _hasGoneOff || _isPlanning)
        return;
    // The earlier impact may have vanished without a cancel, leaving its plan behind; that one
    // goes before a new one is made.
    CancelPlan();
    // Set before PlanImpacts, so that OnCancelled recognises the impact if it is taken back during
    // planning.
    _scheduledImpact = impact;
    _isPlanned = true;
    _isPlanning = true;
    PlanImpacts();
    _isPlanning = false;
    if (!_isPlanned)
        CancelImpacts();
}

void SpecialChipComponent::OnCancelled(ChipComponent&, Impact& impact)
{
    if (_scheduledImpact == &impact)
        CancelPlan();
}

/// The hit it had planned for has come, and did nothing.
void SpecialChipComponent::OnRejected()
{
    if (_scheduledImpact && _scheduledImpact->GetState() == Impact::ExecutionState::Performed)
        CancelPlan();
}

IImpactController::Answer SpecialChipComponent::OnImpact(
    ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    if (!chip.Impacts.IsConsumed() || _hasGoneOff)
        return Answer::Continue;
    if (!_isPlanned) {
        if (!_isAutoActivationEnabled || !chip.GetCell())
            return Answer::Continue;
        PlanImpacts(); // the hit it had planned for was taken back, but another one has come
    }
    _scheduledImpact = nullptr;
    _isPlanned = false;
    // Set before performing, so that an impact coming back to this chip meanwhile neither plans
    // nor performs again.
    _hasGoneOff = true;
    return PerformImpacts(impactEnd);
}

}
