/*
 * Refuses a cell when the chip has the tag and a neighbouring chip has it too. A chip without the
 * tag may go anywhere as far as this rule is concerned.
 */
#include "match3/rewards/DisallowCloseBoosterPlacingRule.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/chip/ChipTagsComponent.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(DisallowCloseBoosterPlacingRule);

void DisallowCloseBoosterPlacingRule::Describe(Engine::TypeBuilder<DisallowCloseBoosterPlacingRule>& type)
{
    type.Field("_chipTag", &DisallowCloseBoosterPlacingRule::_chipTag);
}

bool DisallowCloseBoosterPlacingRule::CanBePlaced(const ChipComponent& chip, const CellComponent& cell) const
{
    return !chip.GetTags().Has(*_chipTag) || std::ranges::none_of(cell.GetCellsAround(), [this](const auto& neighbour) {
        // The empty check comes first, because GetChip is dereferenced right after it.
        return !neighbour->IsEmpty() && neighbour->GetChip()->GetTags().Has(*_chipTag, NestedChips::All);
    });
}

}
