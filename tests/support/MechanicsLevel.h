#pragma once

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"
#include "support/LevelRunner.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

#include <string>

namespace Morvane::Match3 {

class CellLayer;
class CountedRequirementInstance;

/// A small level made of the game's own content, and hit cell by cell.
class MechanicsLevel : public testing::Test {
protected:
    /// A level that wants so many of the goal, with the fields of this board.
    void Open(const std::string& goal, int count, const std::string& board, int seed = 3);

    /// Takes one health when it is performed.
    std::shared_ptr<Impact> Schedule(int x, int y, const std::string& type = "Explosion");
    void Hit(int x, int y, const std::string& type = "Explosion") { Schedule(x, y, type)->Perform(); }
    void Wait(float seconds);
    /// By one of `match3/chips`. What was there is gone a second later.
    ChipComponent& Replace(int x, int y, const std::string& chip);

    CellComponent& GetCell(int x, int y) { return *Runner.GetGrid().GetCell({ x, y }); }
    ChipComponent& GetChip(int x, int y) { return *GetCell(x, y).GetChip(); }
    /// Cells that show a chip of the kind.
    int Count(const std::string& tag);
    /// None when all layers of the cell are gone.
    Engine::Ref<CellLayer> FindLayer(int x, int y);
    CountedRequirementInstance& GetGoal();
    bool IsSettled();

    LogWatch Log;
    LevelRunner Runner;
};

}
