/*
 * Ties a layer to one cell, lets impacts change its health and removes it when none is left. A
 * layer from the level's layout gets its position in Sync and its cell in
 * OnBuildingLevelSynchronized; one laid during play goes straight through PlaceIn. At zero health
 * SetHealth raises Destroying with a hold, and once that is released Leave raises Destroyed and
 * disposes of the object. Dispose takes back what PlaceIn registered.
 */
#include "match3/mechanics/layers/CellLayer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/mechanics/layers/CellLayerPresenter.h"
#include "match3/mechanics/layers/CellLayerProvider.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

void CellLayer::Describe(Engine::TypeBuilder<CellLayer>& type)
{
    type.Field("_impactTypes", &CellLayer::_impactTypes).Field("_allowedChipTags", &CellLayer::_allowedChipTags);
}

void CellLayer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _instantiator);
    _provider = FindProvider(container);
}

void CellLayer::Dispose()
{
    // A layer that never got a place has registered nothing.
    if (!_cell)
        return;
    if (_provider)
        _provider->Unregister(*this);
    _cell->Impacts.RemoveReceiver(*this);
    // Released last, so that the board, when it looks at the cell again, no longer finds the layer
    // there.
    _ending.Release();
}

Engine::Ref<CellLayerPresenter> CellLayer::GetPresenter() const
{
    return GetObject().GetInChildren<CellLayerPresenter>();
}

// Place

void CellLayer::Sync(Core::State& state)
{
    if (_cell)
        _containingCellGridPosition = _cell->GetGridPosition();
    state.Sync("cellGridPosition", _containingCellGridPosition);
}

void CellLayer::OnBuildingLevelSynchronized()
{
    const auto cell = _gridSystem->GetCell(_containingCellGridPosition);
    if (cell && PlaceIn(*cell))
        return;
    Engine::Log::Error(fmt::format("There is no room for a {} at ({}, {})", GetUniqueName(),
                           _containingCellGridPosition.X, _containingCellGridPosition.Y),
        this);
    _instantiator->DisposeGameObject(GetObject());
}

bool CellLayer::PlaceIn(CellComponent& cell)
{
    // The provider holds one kind only, so layers of other kinds do not matter here. After a
    // refusal nothing has changed, and the caller still has to deal with the layer.
    if (_provider->Find(cell))
        return false;
    _cell = cell;
    GetObject().SetParent(&cell.GetObject(), Engine::Placement::KeepLocal);
    GetTransform().SetLocalPosition({});
    cell.Impacts.AddReceiver(*this);
    OnPlaced();
    // Registering raises Added, so it waits until the cell is set and OnPlaced is through.
    _provider->Register(*this);
    return true;
}

// Hits

bool CellLayer::IsHitBy(const ImpactType& type) const
{
    if (!_impactTypes.ContainsIncludingInherited(type))
        return false;
    const auto chip = _cell->GetChip();
    return !chip || chip->GetTags().FindFirstOf(_allowedChipTags, NestedChips::All);
}

void CellLayer::TakeHit(int impactValue)
{
    // The value is added, so damage is negative: health 2 with -3 gives max(-1, 0) = 0. A layer at
    // zero ignores further impacts and cannot be revived while its end plays.
    if (_health > 0)
        SetHealth(std::max(_health + impactValue, 0));
}

void CellLayer::SetHealth(int health)
{
    // Stored before the event, so listeners that ask GetHealth already get the new value.
    const int previous = std::exchange(_health, health);
    if (previous == health)
        return;
    HealthChanged.Raise(previous, health);
    if (health > 0)
        return;
    // Locked before Destroying is raised, so the board is already waiting when the listeners begin
    // to show the end.
    _ending = _cell->Processes.Lock(_cell->GetImpactProcessType());
    auto destruction = Core::Defer(this, &CellLayer::OnDestructionReleased);
    Destroying.Raise(destruction);
    // Gives up the layer's own share; from here on only the holds of listeners delay the end.
    destruction.Release();
}

/// A board that is being taken down plays no further.
void CellLayer::OnDestructionReleased()
{
    if (IsActiveAndEnabled())
        Leave();
}

void CellLayer::Leave()
{
    Destroyed.Raise();
    _instantiator->DisposeGameObject(GetObject());
}

}
