/*
 * Ties a teleport to two cells of the board in steps that depend on each other. Sync carries the
 * cells as grid positions, OnBuildingLevelSynchronized turns these back into cells, OnLevelBuilt
 * hangs the object under the source cell and links the marker at the target, and OnStart hands the
 * teleport to gravity.
 */
#include "match3/mechanics/ways/Teleport.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/Error.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/mechanics/ways/TeleportOut.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Teleport);

void Teleport::Describe(Engine::TypeBuilder<Teleport>& type)
{
    type.Field("_hasSeparateOut", &Teleport::_hasSeparateOut);
}

void Teleport::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gravitySystem, _gridSystem);
}

// Both read the cell's present gravity, so the cells must have been found before.
Direction Teleport::GetDirectionIn() const { return _sourceCell->GetGravity(); }
Direction Teleport::GetDirectionOut() const { return _targetCell->GetGravity(); }

void Teleport::Sync(Core::State& state)
{
    _targetCellGridPos = _targetCell ? _targetCell->GetGridPosition() : Engine::Vector2Int();
    _sourceCellGridPos = _sourceCell ? _sourceCell->GetGridPosition() : Engine::Vector2Int();
    // On loading, this replaces the positions taken from the cells above.
    state.Sync("targetCellGridPos", _targetCellGridPos);
    state.Sync("sourceCellGridPos", _sourceCellGridPos);
}

void Teleport::OnBuildingLevelSynchronized()
{
    _targetCell = _gridSystem->GetCell(_targetCellGridPos);
    _sourceCell = _gridSystem->GetCell(_sourceCellGridPos);
    if (!_targetCell || !_sourceCell)
        throw Engine::ArgumentOutOfRangeError("A teleport joins two cells of the board.", "sourceCellGridPos");
}

void Teleport::OnLevelBuilt()
{
    GetObject().SetParent(&_sourceCell->GetObject());
    GetTransform().SetLocalPosition({});
    if (!_hasSeparateOut)
        return;
    // The marker moves under its cell in its own OnBuildingLevelSynchronized, so the search relies
    // on that step being over.
    if (const auto out = _targetCell->GetObject().GetInChildren<TeleportOut>())
        out->SetTeleportIn(*this);
    else
        throw Engine::InvalidOperationError("Nothing marks where a teleport comes out.");
}

/// The falling chips ask for it as soon as gravity is switched on.
void Teleport::OnStart() { _gravitySystem->RegisterTeleport(*this); }

}
