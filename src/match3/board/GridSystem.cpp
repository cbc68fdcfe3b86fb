/*
 * Keeps the cells of the board and finds them by grid position, zone, distance or place in the
 * world. `_slots` has a place for each position, `_cells` lists the filled ones in that order, and
 * `_zoneCells` caches those of the active zone; InsertCell and Dispose keep the three in step.
 * Sync must come before the two build callbacks, as it settles the size and gathers the `_roots`
 * that they notify.
 */
#include "match3/board/GridSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "core/util/ListUtils.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/ILevelBuilder.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/LevelRoot.h"
#include "match3/levels/SynchronizableRoot.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Morvane::Match3 {

REGISTER_TYPE(GridSystem);

void GridSystem::Describe(Engine::TypeBuilder<GridSystem>& type)
{
    type.Field("_width", &GridSystem::_width)
        .Field("_height", &GridSystem::_height)
        .Field("_cellWidth", &GridSystem::_cellWidth)
        .Field("_cellHeight", &GridSystem::_cellHeight);
}

void GridSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _levelBuilder, _gridZoneSystem, _origins);
}

void GridSystem::Init() { _levelBuilder->RegisterBuildStage(*this); }

void GridSystem::Dispose()
{
    _levelBuilder->UnregisterBuildStage(*this);
    // The lists are emptied before any cell goes, so that code running during the disposal finds
    // an empty grid. Cells go last to first, and those already gone are skipped.
    const auto cells = std::exchange(_cells, {});
    _slots.clear();
    _zoneCells.clear();
    for (auto cell = cells.rbegin(); cell != cells.rend(); ++cell)
        if (*cell)
            _instantiator->DisposeGameObject((*cell)->GetObject());
}

Engine::RectInt GridSystem::CalculateRealBounds() const
{
    // Without cells the extremes below would stay at the limits of int.
    if (_cells.empty())
        return {};
    Engine::Vector2Int min { std::numeric_limits<int>::max(), std::numeric_limits<int>::max() };
    Engine::Vector2Int max { std::numeric_limits<int>::min(), std::numeric_limits<int>::min() };
    for (const auto& cell : _cells) {
        const auto position = cell->GetGridPosition();
        min = { std::min(min.X, position.X), std::min(min.Y, position.Y) };
        max = { std::max(max.X, position.X), std::max(max.Y, position.Y) };
    }
    // The upper corner is exclusive: cells from (1, 2) to (3, 2) give (1, 2) to (4, 3), three by
    // one.
    return Engine::RectInt::Between(min, max + Engine::Vector2Int { 1, 1 });
}

// Returns a reference to a list that the grid goes on changing: a caller must not hold it across
// InsertCell or, for a zone, a later call after the zone has moved.
const GridSystem::Cells& GridSystem::GetCells(GridArea area) const
{
    if (area == GridArea::Whole)
        return _cells;
    const auto zone = GetBounds(area);
    // Clearing the list is how InsertCell and Dispose mark it stale. A zone without cells is
    // therefore gathered again at each call.
    if (zone != _zoneCellsArea || _zoneCells.empty()) {
        _zoneCells = GetCellsIn(zone);
        _zoneCellsArea = zone;
    }
    return _zoneCells;
}

GridSystem::Cells GridSystem::GetCellsIn(Engine::RectInt area) const
{
    Cells cells;
    for (const auto& cell : _cells)
        if (cell->IsInRect(area))
            cells.push_back(cell);
    return cells;
}

// Counts cells, not chips: several nested chips with the tag in one cell add one.
int GridSystem::GetCurrentAmount(const ChipTag& tag, GridArea area) const
{
    return int(std::ranges::count_if(GetCells(area), [&tag](const Cell& cell) {
        const auto chip = cell->GetChip();
        return chip && chip->GetTags().Has(tag, NestedChips::All);
    }));
}

// The whole board is the size from the layout, even where cells are lacking; CalculateRealBounds
// goes by the cells themselves.
Engine::RectInt GridSystem::GetBounds(GridArea area) const
{
    return area == GridArea::Whole ? Engine::RectInt { 0, 0, _width, _height }
                                   : _gridZoneSystem->GetCurrentActiveZoneRect();
}

Direction GridSystem::GetDirectionBetweenCells(const CellComponent* from, const CellComponent* to)
{
    // Otherwise a null `to` could pass for a missing neighbour.
    if (!from || !to)
        return Direction::None;
    for (const auto direction : { Direction::Down, Direction::DownLeft, Direction::DownRight, Direction::Up,
             Direction::UpLeft, Direction::UpRight, Direction::Left, Direction::Right })
        if (from->GetCellNearby(direction) == to)
            return direction;
    return Direction::None;
}

/// Visits the cells of a square as far as it lies on the board.
template <class Visitor>
void GridSystem::VisitSquare(Engine::Vector2Int center, int halfSide, GridArea area, const Visitor& visitor) const
{
    // Clamped to the board: around (0, 0) with a half side of 2, x and y run from 0 to 2. The
    // distance is in cells from centre to centre, so (2, 2) gets 2.83.
    for (int y = std::max(center.Y - halfSide, 0); y <= std::min(center.Y + halfSide, _height - 1); ++y)
        for (int x = std::max(center.X - halfSide, 0); x <= std::min(center.X + halfSide, _width - 1); ++x)
            if (const auto cell = GetCell({ x, y }, area))
                visitor(*cell, Engine::Vector2(cell->GetGridPosition() - center).Length());
}

void GridSystem::ProcessCellsInRadius(
    Engine::Vector2Int center, float radius, GridArea area, const CellProcessor& processor) const
{
    // The square only narrows the search. Radius 1.5 and radius 1 both give a half side of 1, but
    // the diagonal neighbours, at 1.41, pass only for 1.5.
    VisitSquare(center, int(std::floor(radius)), area, [&](CellComponent& cell, float distance) {
        if (distance <= radius)
            processor(cell, distance);
    });
}

void GridSystem::ProcessCellsInSquare(
    Engine::Vector2Int center, int halfSide, GridArea area, const CellProcessor& processor) const
{
    VisitSquare(center, halfSide, area, processor);
}

void GridSystem::ProcessRay(
    Engine::Vector2Int center, Engine::Vector2Int step, const std::function<bool(Cell, float distance)>& visitor) const
{
    // A zero step would never leave the board, and the loop would not end by itself.
    if (step == Engine::Vector2Int())
        return;
    // Starts one step out, so the centre is not visited. The ray goes on over positions without a
    // cell until it leaves the board or the visitor returns false.
    for (auto position = center + step; IsInBounds(position); position += step)
        if (!visitor(GetCell(position), Engine::Vector2(position - center).Length()))
            return;
}

void GridSystem::VisitOutwards(Engine::Vector2Int center, const std::function<bool(Engine::Vector2Int)>& visitor) const
{
    // Serves as queue and as record of what was seen: AddUnique lets each position in once, so
    // they come by rising number of straight steps. The centre is visited even if it lies outside
    // the zone.
    std::vector positions { center };
    // Goes by index because the vector grows during the loop.
    for (size_t i = 0; i < positions.size() && visitor(positions[i]); ++i)
        for (const auto direction : { Direction::Down, Direction::Left, Direction::Up, Direction::Right })
            if (const auto next = positions[i] + GetOffset(direction); IsInCurrentZoneBounds(next))
                Core::ListUtils::AddUnique(positions, next);
}

int GridSystem::GetCellsAmountInRadius(float radius)
{
    if (radius < 0)
        throw Engine::ArgumentError("Negative value", "radius");
    const int steps = int(std::floor(radius));
    // The cells of a full diamond, at most `steps` straight steps from the centre, whatever the
    // board's edges: radius 2 gives 4 + 9 = 13, and 1.5 gives 1 + 4 = 5.
    return steps * steps + (steps + 1) * (steps + 1);
}

Engine::Vector3 GridSystem::GridToWorld(Engine::Vector2 position) const
{
    // Whole grid numbers are the centres of cells, and (0, 0) lies at the grid's own position.
    return GetTransform().GetMatrix().Direction(position * GetCellSize()) + GetTransform().GetPosition();
}

Engine::Vector2 GridSystem::WorldToGridF(Engine::Vector3 position) const
{
    // Undoes GridToWorld in reverse order: first the shift, then the matrix, then the cell size.
    const auto local = GetTransform().GetMatrix().Inverse().Direction(position - GetTransform().GetPosition());
    return { local.X / _cellWidth, local.Y / _cellHeight };
}

Engine::Vector2Int GridSystem::WorldToGrid(Engine::Vector3 position) const
{
    const auto exact = WorldToGridF(position);
    // To the nearest centre: 1.4 gives 1 and 1.6 gives 2. By default an exact half goes to the
    // even number, 2.5 to 2.
    return { int(std::nearbyint(exact.X)), int(std::nearbyint(exact.Y)) };
}

Engine::Rect GridSystem::GridToWorldBounds(Engine::RectInt area) const
{
    // From the centre of the lowest cell back to its outer corner.
    const auto corner = GridToWorld(area.GetMin()).Flat() - GetCellSize() / 2;
    return { corner.X, corner.Y, float(area.Width) * _cellWidth, float(area.Height) * _cellHeight };
}

Engine::RectInt GridSystem::WorldToGridBounds(Engine::Rect area) const
{
    // Makes up for the half cell that GridToWorldBounds takes off. In a grid at the origin with
    // cells 2 wide, a corner at -1 becomes 0, the first cell's centre.
    const auto corner = WorldToGrid(area.GetMin() + GetCellSize() / 2);
    return { corner.X, corner.Y, int(std::nearbyint(area.Width / _cellWidth)),
        int(std::nearbyint(area.Height / _cellHeight)) };
}

Engine::Bounds GridSystem::GetWorldBounds(Engine::RectInt area) const
{
    // The maximum is exclusive, so half a cell less is the last cell's outer edge: for columns 0
    // to 2 it is 3 - 0.5 = 2.5.
    const Engine::Vector2 halfCell { 0.5f, 0.5f };
    return Engine::Bounds::Between(
        GridToWorld(Engine::Vector2(area.GetMin()) - halfCell), GridToWorld(Engine::Vector2(area.GetMax()) - halfCell));
}

Engine::Bounds GridSystem::GetActiveWorldBounds() const { return GetWorldBounds(GetBounds(GridArea::CurrentZone)); }

void GridSystem::UpdateAlignment()
{
    if (const auto root = GetObject().GetInParents<LevelRoot>())
        root->GetTransform().SetLocalPosition(
            _gridZoneSystem->GetWorldCenterOfZone(_gridZoneSystem->GetCurrentActiveZoneRect()));
}

// Needs the board's size to be settled, as a cell outside it is disposed of instead of being taken
// in.
void GridSystem::InsertCell(CellComponent& cell)
{
    const auto position = cell.GetGridPosition();
    if (!IsInBounds(position)) {
        Engine::Log::Error("A cell lies outside the board, at (" + std::to_string(position.X) + ", " +
                std::to_string(position.Y) + ")",
            &cell);
        _instantiator->DisposeGameObject(cell.GetObject());
        return;
    }
    // Gives the index below its slot even if the slots have not been sized yet.
    _slots.resize(size_t(_width * _height));
    _slots[GetIndex(position)] = cell;
    _cells.clear();
    // Rebuilt from the slots, so that the order of `_cells` does not depend on the order of
    // insertion.
    std::ranges::copy_if(_slots, std::back_inserter(_cells), [](const Cell& each) { return bool(each); });
    _zoneCells.clear();

    cell.GetObject().SetName("Cell_" + std::to_string(position.X) + "x" + std::to_string(position.Y));
    cell.GetTransform().SetPosition(GridToWorld(position));
    cell.GetObject().SetParent(&GetObject());
}

void GridSystem::Sync(Core::State& state)
{
    state.BeginDictionary("GridSystem");
    state.Sync("width", _width);
    state.Sync("height", _height);
    // Has to precede any use of the size: the slots then number at most 64 * 64 = 4096, and never
    // less than none.
    CheckSize();
    _slots.resize(size_t(_width * _height)); // also for a layout without cells
    // Gathered afresh, since OnLevelBuilt empties the list.
    _roots = FindRoots();
    LevelObjectFactory<SynchronizableRoot> factory(*_origins, *_instantiator, GetObject());
    state.Sync("SynchronizableRoots", _roots, factory);
    std::erase(_roots, nullptr); // objects that the content does not know
    state.EndDictionary();
}

/// A layout is only believed within limits.
void GridSystem::CheckSize()
{
    constexpr int LongestSide = 64;
    if (_width >= 0 && _width <= LongestSide && _height >= 0 && _height <= LongestSide)
        return;
    Engine::Log::Error("The layout asks for a board of " + std::to_string(_width) + " by " + std::to_string(_height) +
            " cells; no side may have more than " + std::to_string(LongestSide),
        this);
    // The level goes on with the nearest size allowed: 100 by 8 becomes 64 by 8, and -1 becomes 0.
    _width = std::clamp(_width, 0, LongestSide);
    _height = std::clamp(_height, 0, LongestSide);
}

/// Those that stand below the grid now: depth by depth, each depth by ascending order.
std::vector<Engine::Ref<SynchronizableRoot>> GridSystem::FindRoots() const
{
    std::vector<Engine::Ref<SynchronizableRoot>> roots;
    std::vector<const Engine::SceneObject*> objects { &GetObject() };
    // Each round takes one depth and collects the next, going on below objects that are roots
    // themselves.
    while (!objects.empty()) {
        std::vector<const Engine::SceneObject*> children;
        const auto firstOfDepth = ptrdiff_t(roots.size());
        for (const auto* object : objects)
            for (const auto& child : object->GetChildren()) {
                children.push_back(child.get());
                if (const auto root = child->Get<SynchronizableRoot>())
                    roots.push_back(root);
            }
        // Sorts only what this depth has added; equal orders keep the sequence in which they were
        // found.
        std::stable_sort(roots.begin() + firstOfDepth, roots.end(),
            [](const auto& first, const auto& second) { return first->GetOrderId() < second->GetOrderId(); });
        objects = std::move(children);
    }
    return roots;
}

void GridSystem::OnBuildingLevelSynchronized()
{
    // The list stays, as OnLevelBuilt needs it again.
    for (const auto& root : _roots)
        root->OnBuildingLevelSynchronized();
}

void GridSystem::OnLevelBuilt()
{
    // Taken out first, so the grid keeps no hold on the roots and a second call notifies none.
    for (const auto& root : std::exchange(_roots, {}))
        root->OnLevelBuilt();
    UpdateAlignment();
}

}
