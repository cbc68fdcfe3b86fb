/*
 * Keeps a wall between two places of the grid and breaks it when each existing cell beside it has
 * an accepted impact scheduled. The scheduled and cancelled handlers keep a list of such impacts;
 * the next Impacted event reads it and either breaks the wall or clears the list for the next
 * wave. The wall system knows the wall from synchronizing until it breaks or is destroyed.
 */
#include "match3/mechanics/ways/Wall.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "engine/Error.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/mechanics/ways/WallSystem.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(Wall);

void Wall::Describe(Engine::TypeBuilder<Wall>& type) { type.Field("_destructionWeight", &Wall::_destructionWeight); }

void Wall::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _wallSystem, _instantiator);
}

void Wall::Sync(Core::State& state)
{
    state.BeginDictionary("position");
    state.Sync("p1_x", _position.First.X);
    state.Sync("p1_y", _position.First.Y);
    state.Sync("p2_x", _position.Second.X);
    state.Sync("p2_y", _position.Second.Y);
    state.EndDictionary();
}

void Wall::OnBuildingLevelSynchronized()
{
    // A place without a cell is left out, so beside a hole a single cell decides.
    for (const auto place : { _position.First, _position.Second })
        if (const auto cell = _gridSystem->GetCell(place))
            _cells.push_back(cell);
    if (_cells.empty())
        throw Engine::ArgumentOutOfRangeError("Wall is out of grid.", "position");
    // Taken from the places, not the cells, as one cell may be missing: (2,3) and (3,3) give the
    // point halfway between them.
    GetTransform().SetPosition(
        (_gridSystem->GridToWorld(_position.First) + _gridSystem->GridToWorld(_position.Second)) * 0.5f);
    _wallSystem->AddWall(*this);
}

void Wall::OnStart()
{
    _healthController = GetObject().Get<HealthController>();
    // Without one the wall can't break: no handler is added, and WouldBreak says no.
    if (!_healthController)
        return;
    for (const auto& cell : _cells) {
        cell->Impacts.AddScheduledHandler({ this, &Wall::OnImpactScheduled });
        cell->Impacts.AddCancelledHandler({ this, &Wall::OnImpactCancelled });
        cell->Impacts.Impacted.Add(this, &Wall::OnCellImpacted);
    }
}

void Wall::OnDestroyed()
{
    StopListening();
    if (_wallSystem)
        _wallSystem->RemoveWall(*this);
}

void Wall::StopListening()
{
    // The list is emptied first, so a second call, from OnDestroyed after a break, finds nothing
    // to do.
    for (const auto& cell : std::exchange(_cells, {})) {
        if (!cell)
            continue;
        cell->Impacts.RemoveScheduledHandler({ this, &Wall::OnImpactScheduled });
        cell->Impacts.RemoveCancelledHandler({ this, &Wall::OnImpactCancelled });
        cell->Impacts.Impacted.Remove(this, &Wall::OnCellImpacted);
    }
}

// Hits

bool Wall::Accepts(const ImpactTypeRef& type) const { return _healthController->CanBeImpacted(*type); }

void Wall::OnImpactScheduled(CellComponent& cell, Impact& impact)
{
    if (Accepts(impact.GetType()))
        _impactScheduledCells.emplace_back(cell);
}

void Wall::OnImpactCancelled(CellComponent& cell, Impact& impact)
{
    // Takes back one entry only. With A, A and B scheduled, cancelling one A leaves A and B, and
    // the wall still breaks.
    const auto found = std::ranges::find(_impactScheduledCells, Engine::Ref(cell));
    if (found != _impactScheduledCells.end() && Accepts(impact.GetType()))
        _impactScheduledCells.erase(found);
}

bool Wall::WillBeDestroyed() const
{
    // all_of holds for an empty list, and _cells is empty once the wall has broken.
    return !_cells.empty() && std::ranges::all_of(_cells, [this](const auto& cell) {
        return std::ranges::find(_impactScheduledCells, cell) != _impactScheduledCells.end();
    });
}

bool Wall::WouldBreak(const std::vector<MatchImpact>& impacts) const
{
    return _healthController && !_cells.empty() && std::ranges::all_of(_cells, [&](const auto& cell) {
        return std::ranges::any_of(
            impacts, [&](const auto& impact) { return cell == impact.Cell && Accepts(*impact.Type); });
    });
}

/// The first impact of a wave decides for all of it.
void Wall::OnCellImpacted()
{
    if (!WillBeDestroyed()) {
        _impactScheduledCells.clear();
        return;
    }
    // Comes first so that the other cell's impact no longer gets here. Listeners of Impacting find
    // GetCells empty, but GetPosition still holds.
    StopListening();
    _wallSystem->RemoveWall(*this);
    Impacting.Raise();
    _instantiator->DisposeGameObject(GetObject());
}

}
