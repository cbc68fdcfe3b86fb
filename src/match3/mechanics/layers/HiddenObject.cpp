/*
 * Keeps the object's rectangle on the grid and frees the object when the underlays above it are
 * gone. The synchronized level places and registers it, then OnStart counts the covered cells and
 * listens to their underlays. The last one to go starts Release, which hits the chips on its
 * cells, waits for them and raises Released. The object is disposed when the last hold on that
 * event is let go.
 */
#include "match3/mechanics/layers/HiddenObject.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/mechanics/layers/HiddenObjectPresenter.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"

#include <fmt/format.h>

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObject);

void HiddenObject::Describe(Engine::TypeBuilder<HiddenObject>& type)
{
    type.Field("_releasingImpact", &HiddenObject::_releasingImpact)
        .Field("_releasingImpactType", &HiddenObject::_releasingImpactType)
        .Field("_width", &HiddenObject::_width)
        .Field("_height", &HiddenObject::_height)
        .Field("_rotation", &HiddenObject::_rotation)
        .Field("_hiddenObjectCellProcessType", &HiddenObject::_hiddenObjectCellProcessType);
}

void HiddenObject::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _provider, _underlays, _impactSystem, _levelStartNotifier, _instantiator);
}

void HiddenObject::Dispose()
{
    if (_provider)
        _provider->Unregister(*this);
}

// Place

void HiddenObject::Sync(Core::State& state) { state.Sync("gridPos", _gridPosition); }

void HiddenObject::OnBuildingLevelSynchronized()
{
    // Registering raises HiddenObjectAdded, so the object has to stand in its place before.
    Place(_gridPosition);
    _provider->Register(*this);
}

Engine::RectInt HiddenObject::GetBounds() const
{
    // The position stays the minimum corner in both orientations: a 2 by 3 object at (4, 5) gives
    // (4, 5, 2, 3), and (4, 5, 3, 2) when rotated.
    return { _gridPosition.X, _gridPosition.Y, _isRotated ? _height : _width, _isRotated ? _width : _height };
}

void HiddenObject::Place(Engine::Vector2Int gridPosition)
{
    _gridPosition = gridPosition;
    // Half a cell is taken off so that a 1 by 1 object at (3, 4), with its centre at (3.5, 4.5),
    // lands on grid point (3, 4). A 2 by 1 object there lands on (3.5, 4).
    GetTransform().SetPosition(_gridSystem->GridToWorld(GetBounds().GetCenter() - Engine::Vector2(0.5f, 0.5f)));
}

void HiddenObject::Rotate()
{
    // Only size and rotation change. The transform's position still belongs to the old orientation
    // until Place is called.
    _isRotated = !_isRotated;
    GetTransform().SetLocalRotation(_isRotated ? _rotation : Engine::Quaternion());
}

HiddenObject::Cells HiddenObject::GetCells() const
{
    Cells cells;
    const auto bounds = GetBounds();
    for (int x = bounds.X; x < bounds.GetXMax(); ++x)
        for (int y = bounds.Y; y < bounds.GetYMax(); ++y)
            if (const auto cell = _gridSystem->GetCell({ x, y }))
                cells.push_back(cell);
    return cells;
}

HiddenObject::Cells HiddenObject::GetCellsToRelease() const
{
    auto cells = GetCells();
    std::erase_if(cells, [this](const auto& cell) { return !_underlays->Find(*cell); });
    return cells;
}

// The way out

void HiddenObject::OnStart()
{
    // Cells are looked up once, so the object must not be moved after this. Each subscription goes
    // with one count, which OnUnderlayDestroyed takes back.
    for (const auto& cell : GetCellsToRelease()) {
        ++_awaitedUnderlaysCount;
        _underlays->Find(*cell)->Destroyed.Add(this, &HiddenObject::OnUnderlayDestroyed);
    }
    if (_awaitedUnderlaysCount > 0)
        return;
    const auto place = GetTransform().GetPosition();
    const auto bounds = GetBounds();
    Engine::Log::Error(
        fmt::format("HiddenObject at ({}, {}) has no underlays above. Pos - ({}, {}) | Bounds - ({}, {}, {}, {})",
            _gridPosition.X, _gridPosition.Y, place.X, place.Y, bounds.X, bounds.Y, bounds.Width, bounds.Height),
        this);
    // No underlay will ever report here, so the start of the level sets off the release instead.
    _levelStartNotifier->LevelStarted.Add(this, &HiddenObject::BeginReleasing);
}

void HiddenObject::OnUnderlayDestroyed()
{
    // The first underlay to go already shows the object, later calls change nothing.
    GetObject().Get<HiddenObjectPresenter>()->Reveal();
    if (--_awaitedUnderlaysCount == 0)
        BeginReleasing();
}

Engine::Routine HiddenObject::Release()
{
    auto cells = GetCells();
    // Empty cells are sorted out first, since the second check reads the chip. If no cell is left,
    // nothing is hit and the wait below ends at once.
    std::erase_if(cells, [this](const auto& cell) {
        return cell->IsEmpty() || !cell->GetChip()->GetStatus().CanBeImpacted(*_releasingImpactType);
    });
    std::vector<Engine::Ref<ChipComponent>> chips;
    std::vector<Core::Token> locks;
    for (const auto& cell : cells) {
        // The chips are remembered before the impacts, as a cell may not hold the same chip
        // afterwards.
        chips.push_back(cell->GetChip());
        locks.push_back(cell->Processes.Lock(_hiddenObjectCellProcessType));
    }
    for (const auto& impact : _impactSystem->ScheduleImpact(cells, _releasingImpact, _releasingImpactType))
        impact->Perform();
    co_await Engine::Until([&] {
        // A chip that is gone counts as finished.
        return std::ranges::none_of(chips, [](const auto& chip) { return chip && chip->Impacts.IsInProgress(); });
    });
    locks.clear();
    // This own hold lasts until all listeners were called, so one that lets go early can't dispose
    // the object under the others. If nobody takes a hold, it is disposed at the release below.
    auto released = Core::Defer(this, &HiddenObject::OnReleased);
    Released.Raise(*this, released);
    released.Release();
}

void HiddenObject::OnReleased() { _instantiator->DisposeGameObject(GetObject()); }

}
