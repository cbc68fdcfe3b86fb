/*
 * Joins a source cell to a target cell for gravity. A level stores the grid positions; the cells
 * are looked up from them while it is being built, and the getters for cells and directions are of
 * use only after that.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "match3/board/Direction.h"
#include "match3/board/moving/ITeleport.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

namespace Morvane::Match3 {

class GravitySystem;
class GridSystem;

/// The way in: chips that would fall out of its cell come out in the target cell.
class Teleport final : public Core::BaseBehaviour,
                       public ITeleport,
                       public ILevelComponentSynchronizable,
                       public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<Teleport>& type);

    Engine::Ref<CellComponent> GetSourceCell() const override { return _sourceCell; }
    Engine::Ref<CellComponent> GetTargetCell() const override { return _targetCell; }
    // The gravity of the source cell, while GetDirectionOut gives that of the target cell; the two
    // may differ.
    Direction GetDirectionIn() const;
    Direction GetDirectionOut() const;

    std::string GetUniqueName() const override { return "Teleport"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;

    bool _hasSeparateOut = true; ///< a TeleportOut marks the target cell

    Engine::Ref<GravitySystem> _gravitySystem;
    Engine::Ref<GridSystem> _gridSystem;

    // Filled by Sync and read in OnBuildingLevelSynchronized to find the cells.
    Engine::Vector2Int _sourceCellGridPos;
    Engine::Vector2Int _targetCellGridPos;
    Engine::Ref<CellComponent> _sourceCell;
    Engine::Ref<CellComponent> _targetCell;
};

}
