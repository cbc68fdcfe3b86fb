#pragma once

#include "match3/board/moving/FallPaths.h"

#include <optional>
#include <vector>

namespace Morvane::Match3 {

/// In which step of a wave each cell takes part that runs over the board the way its chips fall. Parts of the board
/// that don't touch come one after another, the largest first.
class GravityOrder {
public:
    using Cells = std::vector<CellComponent*>;

    GravityOrder(const GridSystem& grid, const FallPaths& paths);

    int GetStepCount() const { return int(_steps.size()); }
    const std::vector<Engine::Ref<CellComponent>>& GetStep(int step) const { return _steps[size_t(step)]; }

private:
    /// Cells below one another, from the top of the stream.
    struct Area {
        std::vector<Cells> Streams; ///< that touch one another, the longest first
        size_t CellCount = 0;
    };

    std::vector<Cells> FindStreams() const;
    std::vector<Area> JoinTouching(std::vector<Cells> streams) const;
    int NumberArea(const Area& area, int first);
    void Flood(CellComponent& start, int first);
    void NumberTheRest();
    bool NumberByNeighbours(CellComponent& cell);
    Cells FindTargets(const CellComponent& cell) const;
    std::optional<int>& GetNumber(const CellComponent& cell);

    const GridSystem& _grid;
    const FallPaths _paths; ///< without walls
    std::vector<std::optional<int>> _numbers; ///< by the grid's index
    std::vector<std::vector<Engine::Ref<CellComponent>>> _steps;
};

}
