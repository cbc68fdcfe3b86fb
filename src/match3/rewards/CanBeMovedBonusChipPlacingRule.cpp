/*
 * Allows a cell when at least one neighbour passes two tests: a move between the two cells is
 * possible, and the new chip can combine with the chip there.
 */
#include "match3/rewards/CanBeMovedBonusChipPlacingRule.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/specials/ICombinationSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(CanBeMovedBonusChipPlacingRule);

void CanBeMovedBonusChipPlacingRule::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_movesSystem, _combinationSystem);
}

bool CanBeMovedBonusChipPlacingRule::CanBePlaced(const ChipComponent& chip, const CellComponent& cell) const
{
    const Engine::Ref placed(const_cast<ChipComponent&>(chip)); // it is only looked at
    // Both tests must hold for the same neighbour. A cell with no neighbours is refused, as any_of
    // is false for an empty range.
    return std::ranges::any_of(cell.GetCellsAround(), [&](const auto& neighbour) {
        return _movesSystem->IsMovePossible(cell, neighbour.Get()) &&
            _combinationSystem->CanCombine(placed, neighbour->GetChip());
    });
}

}
