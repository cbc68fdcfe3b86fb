/*
 * Passes on to a blocker what happens to one of its chips. Scheduled impacts come from the cell,
 * so that handler moves along whenever the chip changes cells; impacts that arrive come from the
 * chip itself through OnImpact.
 */
#include "match3/mechanics/blockers/SingleStubChip.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SingleStubChip);

void SingleStubChip::Describe(Engine::TypeBuilder<SingleStubChip>& type)
{
    type.Field("_impactPriority", &SingleStubChip::_impactPriority);
}

ChipComponent& SingleStubChip::GetChip() const { return *GetObject().Get<ChipComponent>(); }

void SingleStubChip::OnWake()
{
    auto& chip = GetChip();
    chip.Impacts.AddController(*this);
    chip.CellChanged.Add(this, &SingleStubChip::OnCellChanged);
    // The chip may already lie in a cell, and no event would tell of that one.
    OnCellChanged(chip, nullptr);
}

void SingleStubChip::OnCellChanged(ChipComponent& chip, Engine::Ref<CellComponent> previous)
{
    // Otherwise the blocker would still hear of impacts on a cell that the chip has left.
    if (previous)
        previous->Impacts.RemoveScheduledHandler({ this, &SingleStubChip::OnImpactScheduled });
    if (const auto cell = chip.GetCell())
        cell->Impacts.AddScheduledHandler({ this, &SingleStubChip::OnImpactScheduled });
}

void SingleStubChip::OnImpactScheduled(CellComponent& cell, Impact& impact)
{
    if (_stubHolder)
        _stubHolder->OnImpactScheduled(cell, impact);
}

IImpactController::Answer SingleStubChip::OnImpact(
    ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd)
{
    // Once its chip is consumed, a stub reports no more hits.
    if (_stubHolder && !chip.Impacts.IsConsumed())
        _stubHolder->OnStubImpacted(*this, type, impactEnd);
    return Answer::Continue;
}

}
