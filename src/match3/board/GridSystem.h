#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Bounds.h"
#include "engine/Rect.h"
#include "engine/RectInt.h"
#include "match3/board/Direction.h"
#include "match3/levels/ILevelBuildStage.h"

#include <functional>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipTag;
class GridZoneSystem;
class ILevelBuilder;
class LevelBuilderOriginsFactory;
class SynchronizableRoot;

enum class GridArea { Whole, CurrentZone };

/// The board: a rectangle of grid positions, each with one cell or a hole. x grows to the right, y upwards.
class GridSystem final : public Core::BaseBehaviour,
                         public ILevelBuildStage,
                         public Core::IInjectable,
                         public Core::IInitable,
                         public Core::IDisposable {
public:
    using Cell = Engine::Ref<CellComponent>;
    using Cells = std::vector<Cell>;
    /// With the distance from the centre, in cells.
    using CellProcessor = std::function<void(CellComponent&, float distance)>;

    static void Describe(Engine::TypeBuilder<GridSystem>& type);

    int GetWidth() const { return _width; }
    int GetHeight() const { return _height; }
    Engine::Vector2 GetCellSize() const { return { _cellWidth, _cellHeight }; }
    /// The smallest rectangle that holds every cell.
    Engine::RectInt CalculateRealBounds() const;

    // Cells, always row by row from the bottom left
    const Cells& GetCells(GridArea area = GridArea::Whole) const;
    /// For instance in the next zone: `GetCellsIn(zones.GetNextActiveZoneRect())`.
    Cells GetCellsIn(Engine::RectInt area) const;
    /// Cells with such a chip anywhere in their stack.
    int GetCurrentAmount(const ChipTag& tag, GridArea area = GridArea::CurrentZone) const;

    /// None for a hole, and outside the area.
    Cell GetCell(Engine::Vector2Int position) const
    {
        return IsInBounds(position) ? _slots[GetIndex(position)] : nullptr;
    }
    Cell GetCell(Engine::Vector2Int position, GridArea area) const
    {
        return GetBounds(area).Contains(position) ? GetCell(position) : nullptr;
    }
    Engine::RectInt GetBounds(GridArea area) const;
    bool IsInBounds(Engine::Vector2Int position) const
    {
        return Engine::RectInt { 0, 0, _width, _height }.Contains(position);
    }
    bool IsInCurrentZoneBounds(Engine::Vector2Int position) const
    {
        return GetBounds(GridArea::CurrentZone).Contains(position);
    }
    size_t GetIndex(Engine::Vector2Int position) const { return size_t(position.X + position.Y * _width); }
    /// `None` when the second cell is no neighbour of the first.
    static Direction GetDirectionBetweenCells(const CellComponent* from, const CellComponent* to);

    // Walks around a centre, which is visited too; rows from below, each from the left
    void ProcessCellsInRadius(
        Engine::Vector2Int center, float radius, GridArea area, const CellProcessor& processor) const;
    void ProcessCellsInSquare(
        Engine::Vector2Int center, int halfSide, GridArea area, const CellProcessor& processor) const;
    /// Steps from the centre, which is not visited, to the board's edge. Holes come as none; the visitor gives whether
    /// to go on.
    void ProcessRay(Engine::Vector2Int center, Engine::Vector2Int step,
        const std::function<bool(Cell, float distance)>& visitor) const;
    /// All positions of the current zone, holes too, by their steps from the centre. The visitor gives whether to go
    /// on.
    void VisitOutwards(Engine::Vector2Int center, const std::function<bool(Engine::Vector2Int)>& visitor) const;
    /// Grid positions within so many orthogonal steps.
    static int GetCellsAmountInRadius(float radius);

    // Between the grid and the world
    Engine::Vector3 GridToWorld(Engine::Vector2 position) const;
    Engine::Vector3 GridToWorld(Engine::Vector2Int position) const { return GridToWorld(Engine::Vector2(position)); }
    Engine::Vector2 WorldToGridF(Engine::Vector3 position) const;
    Engine::Vector2Int WorldToGrid(Engine::Vector3 position) const;
    Engine::Rect GridToWorldBounds(Engine::RectInt area) const;
    Engine::RectInt WorldToGridBounds(Engine::Rect area) const;
    /// The outer edges of the area's cells.
    Engine::Bounds GetWorldBounds(Engine::RectInt area) const;
    Engine::Bounds GetActiveWorldBounds() const;

    /// Brings the centre of the current zone to the middle of the level root's parent.
    void UpdateAlignment();

    /// Called by each cell while the level is built. A place outside the board is an error in the log.
    void InsertCell(CellComponent& cell);

    LevelBuilderStageOrder GetStageOrder() const override { return LevelBuilderStageOrder::GridSystem; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void CheckSize();
    std::vector<Engine::Ref<SynchronizableRoot>> FindRoots() const;
    template <class Visitor>
    void VisitSquare(Engine::Vector2Int center, int halfSide, GridArea area, const Visitor& visitor) const;

    int _width = 0;
    int _height = 0;
    float _cellWidth = 1;
    float _cellHeight = 1;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<ILevelBuilder> _levelBuilder;
    Engine::Ref<GridZoneSystem> _gridZoneSystem;
    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;

    Cells _cells; ///< without the holes
    Cells _slots; ///< one for each grid position, by index
    mutable Cells _zoneCells; ///< those in `_zoneCellsArea`
    mutable Engine::RectInt _zoneCellsArea;
    std::vector<Engine::Ref<SynchronizableRoot>> _roots; ///< between reading the layout and the end of building
};

}
