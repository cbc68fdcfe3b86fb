/*
 * Answers whether a spreader may reach a cell by asking the wall system the same question that it
 * answers for moves.
 */
#include "match3/mechanics/ways/WallSpreadingConstraint.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/ways/Spreader.h"
#include "match3/mechanics/ways/WallSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WallSpreadingConstraint);

void WallSpreadingConstraint::InjectDependencies(Core::DependencyContainer& container)
{
    _wallSystem = container.ResolveOptional<WallSystem>();
}

bool WallSpreadingConstraint::IsSpreadingPossible(const Spreader& spreader, const CellComponent& target) const
{
    // Without a wall system everything is allowed. With one, the spreader's chip must stand in a
    // cell.
    return !_wallSystem || _wallSystem->IsMovePossible(*spreader.GetChip().GetCell(), target);
}

}
