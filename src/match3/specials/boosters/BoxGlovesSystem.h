#pragma once

#include "match3/board/Direction.h"
#include "match3/specials/boosters/BaseBoosterSystem.h"

namespace Morvane::Match3 {

class GridSystem;
class IWalls;

/// The booster that strikes a cell and all of its row and column.
class BoxGlovesSystem final : public BaseBoosterSystem {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    bool IsValidTarget(const CellComponent&) const override { return true; }
    void ScheduleImpacts(CellComponent& target, const Striker& strike) override;
    void StrikeLine(const CellComponent& target, Direction direction, const Striker& strike);
    /// The cell itself can be hit, or the wall on that side of it.
    bool IsValidAffectedCell(const CellComponent& cell, Direction direction) const;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<IWalls> _walls; ///< none on a board without walls
};

}
