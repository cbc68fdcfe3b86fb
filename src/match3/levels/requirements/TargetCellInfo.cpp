/*
 * Binds a target cell to the chip that a goal needs there, and passes the chip's CellChanged on as
 * RequiredElementChanged.
 */
#include "match3/levels/requirements/TargetCellInfo.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"

namespace Morvane::Match3 {

TargetCellInfo::TargetCellInfo(CellComponent& cell, Engine::Ref<ChipComponent> required)
    : _cell(cell)
{
    if (required)
        required->CellChanged.Add(this, &TargetCellInfo::HandleRequiredElementChanged);
}

}
