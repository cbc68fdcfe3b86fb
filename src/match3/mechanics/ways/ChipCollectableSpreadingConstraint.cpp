/*
 * Forbids spreading to a cell when a visible chip there has the tag of the collectable items.
 */
#include "match3/mechanics/ways/ChipCollectableSpreadingConstraint.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/mechanics/ways/ChipCollectableItemsSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipCollectableSpreadingConstraint);

void ChipCollectableSpreadingConstraint::InjectDependencies(Core::DependencyContainer& container)
{
    _collectableItemsSystem = container.ResolveOptional<ChipCollectableItemsSystem>();
}

bool ChipCollectableSpreadingConstraint::IsSpreadingPossible(const Spreader&, const CellComponent& target) const
{
    // The order matters: without the system nothing is forbidden, and an empty cell has no chip
    // whose tags could be read, so both cases answer true first.
    return !_collectableItemsSystem || target.IsEmpty() ||
        !target.GetChip()->GetTags().Has(*_collectableItemsSystem->GetItemChipTag(), NestedChips::Visible);
}

}
