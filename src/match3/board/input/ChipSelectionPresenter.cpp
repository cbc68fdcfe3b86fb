/*
 * Shows the selection marker at a cell's position and hides it by switching its whole object off.
 */
#include "match3/board/input/ChipSelectionPresenter.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSelectionPresenter);

void ChipSelectionPresenter::SetEnabled(const CellComponent& cell)
{
    // Moved before it is shown, so it does not appear at its former place.
    GetTransform().SetPosition(cell.GetTransform().GetPosition());
    GetObject().SetActive(true);
}

void ChipSelectionPresenter::SetDisabled() { GetObject().SetActive(false); }

}
