/*
 * Swaps the chip of a cell for a new one by way of a consuming impact. The new chip is remembered
 * first, then the impact is performed on the present chip, whose Impacted event brings the new one
 * in; an empty cell takes it at once. Start and Finish split this path so that the impact can wait
 * in between. A refusal undoes the preparations and throws.
 */
#include "match3/board/cell/ChipReplacement.h"

#include "engine/Error.h"
#include "engine/SceneObject.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

void ChipReplacement::Replace(ChipComponent& chip, const ImpactTypeRef& type)
{
    _newChip = chip;
    chip.ChipReplacing.Raise(type);
    if (const auto present = _cell.GetChip())
        PerformOnPresentChip(*present->Impacts.ScheduleConsumption(type));
    else
        PutNewChip();
}

void ChipReplacement::ForceReplace(ChipComponent& chip, const ImpactTypeRef& type)
{
    // The type is noted just when AddType reports that it was added, so that one the chip already
    // had is not taken from it afterwards.
    if (const auto present = _cell.GetChip(); present && present->Impacts.AddType(type))
        _lentType = type;
    Replace(chip, type);
}

std::shared_ptr<Impact> ChipReplacement::Start(ChipComponent& chip, const ImpactTypeRef& type)
{
    _newChip = chip;
    if (const auto present = _cell.GetChip())
        return present->Impacts.ScheduleConsumption(type);
    // An empty cell has no chip to consume, so an impact of value 0 is scheduled on the cell
    // itself.
    return _cell.GetImpactSystem().ScheduleImpact(_cell, 0, type);
}

void ChipReplacement::Finish(ChipComponent& chip, Impact& impact)
{
    chip.ChipReplacing.Raise(impact.GetType());
    // The cell is looked at anew, as its chip may have gone since Start.
    if (_cell.IsEmpty())
        PutNewChip();
    else
        PerformOnPresentChip(impact);
}

void ChipReplacement::PerformOnPresentChip(Impact& impact)
{
    const auto present = _cell.GetChip();
    const auto type = impact.GetType();
    bool isRefused = false; // this impact, not another one that hits the chip meanwhile
    const auto refusing = present->Impacts.Rejected.Add(
        [&](ChipComponent&, const ImpactTypeRef& refused) { isRefused |= refused == type; });
    // Added before Perform, since the impact may end within that call; if it ends later, the
    // listener stays until then.
    present->Impacts.Impacted.Add(this, &ChipReplacement::PutNewChip);
    _presentChip = present;
    impact.Perform();
    if (!isRefused)
        return;
    // Letting go first removes the listener and the lent type, so the present chip is left without
    // traces of the attempt.
    LetGoOfPresentChip();
    std::exchange(_newChip, nullptr)->DestroyChip(ChipRemoval::Silent);
    throw Engine::InvalidOperationError(
        "Replacing chip " + present->GetObject().GetName() + " can't be impacted by '" + type->GetName() + "'");
}

void ChipReplacement::PutNewChip()
{
    // Emptied before the cell changes, so IsRunning is already false for whoever hears of the new
    // chip.
    const auto chip = std::exchange(_newChip, nullptr);
    LetGoOfPresentChip();
    const auto previous = _cell.GetChip();
    _cell.SetChip(chip);
    _cell.ChipReplacementFinished.Raise(_cell, previous, _cell.GetChip());
}

void ChipReplacement::LetGoOfPresentChip()
{
    if (const auto chip = std::exchange(_presentChip, nullptr)) {
        chip->Impacts.Impacted.Remove(this, &ChipReplacement::PutNewChip);
        if (_lentType)
            chip->Impacts.RemoveType(*_lentType);
    }
    _lentType = nullptr;
}

}
