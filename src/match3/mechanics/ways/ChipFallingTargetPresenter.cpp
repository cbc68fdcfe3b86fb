/*
 * Puts the view of an exit on the board, at the grid position of the exit's cell.
 */
#include "match3/mechanics/ways/ChipFallingTargetPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/ways/ChipFallingTarget.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipFallingTargetPresenter);

void ChipFallingTargetPresenter::OnStart()
{
    const auto exit = GetObject().GetInParents<ChipFallingTarget>();
    // Without an exit above it, or a cell for that exit, the view does not join.
    if (exit && exit->GetCell())
        JoinBoard(exit->GetCell()->GetGridPosition());
}

}
