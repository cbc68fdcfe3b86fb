/*
 * Holds the impact of a replaced chip for a set time, then lets the remaining controllers run and
 * ends it. The board counts as unstable from OnImpact until Release.
 */
#include "match3/rules/matching/MatchSpecialReplacingChipImpactController.h"

#include "engine/animation/Tween.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/rules/matching/MatchCreationAssetSpecialChip.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

MatchSpecialReplacingChipImpactController::MatchSpecialReplacingChipImpactController(
    const MatchCreationAssetSpecialChip& settings, MatchSystem& system)
    : _settings(settings)
    , _system(system)
{
}

const ImpactPriority& MatchSpecialReplacingChipImpactController::GetPriority() const
{
    return _settings.ImpactPriority;
}

IImpactController::Answer MatchSpecialReplacingChipImpactController::OnImpact(
    ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd)
{
    // Comes before the registration: IsStable reads this lock, and must already answer no when the
    // stabilization system learns of the object.
    _impactEnd = impactEnd.Lock();
    _system.GetStabilization().AddDestabilizer(*this);
    TellDestabilized();
    // The callback owns the object, which therefore lives on after it has removed itself from the
    // chip.
    Engine::Tweens::After(_system, _settings.ChipReplaceDuration,
        { *this, [self = shared_from_this(), chip = Engine::Ref(chip), type] { self->Release(chip, type); } });
    return Answer::Exclusive;
}

void MatchSpecialReplacingChipImpactController::Release(
    const Engine::Ref<ChipComponent>& chip, const ImpactTypeRef& type)
{
    // Emptying the member first makes IsStable true before stability is reported below.
    auto impactEnd = std::exchange(_impactEnd, {});
    if (chip) {
        chip->Impacts.TryExecuteNextControllers(*this, type, impactEnd);
        chip->Impacts.RemoveController(*this);
    }
    // Reached without the chip too, so that the impact ends and the board can settle.
    impactEnd.Release();
    TellStabilized();
    _system.GetStabilization().RemoveDestabilizer(*this);
}

}
