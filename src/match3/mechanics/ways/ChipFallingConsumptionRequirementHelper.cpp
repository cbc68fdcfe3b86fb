/*
 * Finds cells worth hitting by walking the fall paths down from the goal's chips, and finds the
 * chip to follow by walking up from a cell. VisitCellsBelow is the shared downward walk:
 * IsCellToImpact uses it to look for one cell, FindCellsToImpact to collect cells until the list
 * is filled.
 */
#include "match3/mechanics/ways/ChipFallingConsumptionRequirementHelper.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/levels/requirements/ChipStack.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipFallingConsumptionRequirementHelper);

namespace {
    bool CanBeHit(const CellComponent& cell, const ImpactType* impactType)
    {
        return !cell.IsEmpty() && CanBeImpacted(*cell.GetChip(), impactType);
    }
}

void ChipFallingConsumptionRequirementHelper::InjectDependencies(Core::DependencyContainer& container)
{
    ChipTagRequirementHelper::InjectDependencies(container);
    container.Resolve(_gravitySystem);
}

void ChipFallingConsumptionRequirementHelper::VisitCellsBelow(const std::function<bool(CellComponent&)>& visitor) const
{
    const auto isWanted = [this](const ChipComponent& chip) { return HasTag(chip); };
    // This walk includes the sides and ignores barriers, while the one in CreateTargetCellInfo
    // excludes sides and checks barriers, so they are not mirror images.
    const FallPaths::Downstream way { .WithSides = true, .Barriers = FallPaths::Barriers::Ignored };
    for (const auto& cell : GetGrid().GetCells(GridArea::CurrentZone))
        if (FindInStack(*cell, StackPart::Visible, isWanted) &&
            _gravitySystem->GetPaths().VisitDownstream(*cell, way, visitor))
            return;
}

bool ChipFallingConsumptionRequirementHelper::IsCellToImpact(
    const CellComponent& cell, const ImpactType* impactType) const
{
    // A cell that shows a chip of the goal is itself no target, even below another such chip.
    if (!CanBeHit(cell, impactType) ||
        FindInStack(cell, StackPart::Visible, [this](const auto& chip) { return HasTag(chip); }))
        return false;
    bool isFound = false;
    // Assigns and compares at once. Reaching the cell sets isFound and answers false, which ends
    // the walk, so no later cell can reset it.
    VisitCellsBelow([&](const CellComponent& below) { return !(isFound = &below == &cell); });
    return isFound;
}

void ChipFallingConsumptionRequirementHelper::FindCellsToImpact(const ImpactType* impactType, Cells& cells) const
{
    if (cells.IsFilled())
        return;
    VisitCellsBelow([&](CellComponent& below) {
        if (CanBeHit(below, impactType))
            cells.TryAdd(below);
        return !cells.IsFilled();
    });
}

std::shared_ptr<TargetCellInfo> ChipFallingConsumptionRequirementHelper::CreateTargetCellInfo(CellComponent& cell) const
{
    Engine::Ref<ChipComponent> coming;
    const auto look = [&](const CellComponent& above) {
        coming = FindInStack(above, StackPart::Whole, [this](const auto& chip) { return HasTag(chip); });
        return !coming;
    };
    // The cell itself is looked at first, and the walk upward starts only if it holds no wanted
    // chip. If none is found above either, coming stays empty.
    if (look(cell))
        _gravitySystem->GetPaths().VisitUpstream(cell, FallPaths::Sides::Excluded, FallPaths::Barriers::Checked, look);
    return std::make_shared<TargetCellInfo>(cell, coming);
}

}
