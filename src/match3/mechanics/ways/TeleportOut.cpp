/*
 * Puts the marker of a teleport's exit under its cell: Sync carries the grid position, then
 * OnBuildingLevelSynchronized finds the cell and moves the object there.
 */
#include "match3/mechanics/ways/TeleportOut.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TeleportOut);

void TeleportOut::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_gridSystem); }

void TeleportOut::Sync(Core::State& state)
{
    _gridPosition = _cell ? _cell->GetGridPosition() : Engine::Vector2Int();
    state.Sync("gridPosition", _gridPosition);
}

void TeleportOut::OnBuildingLevelSynchronized()
{
    _cell = _gridSystem->GetCell(_gridPosition);
    // Without a cell it stays where it is, and a teleport won't find it under its target.
    if (!_cell)
        return;
    GetObject().SetParent(&_cell->GetObject());
    GetTransform().SetLocalPosition({});
}

}
