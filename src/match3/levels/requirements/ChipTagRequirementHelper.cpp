/*
 * Searches the current zone for cells whose chip stack shows the goal's tag. `_chipTag` has to be
 * set before a search, here by `Initialize`, because `HasTag` dereferences it. `FindCellsToImpact`
 * goes through the virtual `IsCellToImpact`, so an override of that check changes the search too.
 */
#include "match3/levels/requirements/ChipTagRequirementHelper.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/requirements/ChipRequirement.h"
#include "match3/levels/requirements/ChipStack.h"

namespace Morvane::Match3 {

void ChipTagRequirementHelper::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_grid); }

void ChipTagRequirementHelper::Initialize(const Requirement& requirement)
{
    if (const auto* goal = dynamic_cast<const ChipRequirement*>(&requirement))
        _chipTag = goal->GetRequiredChipTag();
}

bool ChipTagRequirementHelper::HasTag(const ChipComponent& chip) const { return chip.GetTags().Has(*_chipTag); }

bool ChipTagRequirementHelper::IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const
{
    const auto wanted = FindInStack(cell, StackPart::Visible, [this](const auto& chip) { return HasTag(chip); });
    // The outer chip is asked whether it takes the impact, even when the wanted one lies deeper. A
    // match guarantees that the cell has a chip to dereference.
    return wanted && CanBeImpacted(*cell.GetChip(), impactType) && !wanted->Impacts.WillBeConsumed();
}

void ChipTagRequirementHelper::FindCellsToImpact(const ImpactType* impactType, Cells& cells) const
{
    for (const auto& cell : _grid->GetCells(GridArea::CurrentZone)) {
        if (cells.IsFilled())
            return;
        if (!cells.Contains(cell) && IsCellToImpact(*cell, impactType))
            cells.TryAdd(cell);
    }
}

std::shared_ptr<TargetCellInfo> ChipTagRequirementHelper::CreateTargetCellInfo(CellComponent& cell) const
{
    // Hidden chips are searched too, so a cell that `IsCellToImpact` turns down can still yield
    // its chip.
    return std::make_shared<TargetCellInfo>(
        cell, FindInStack(cell, StackPart::Whole, [this](const auto& chip) { return HasTag(chip); }));
}

}
