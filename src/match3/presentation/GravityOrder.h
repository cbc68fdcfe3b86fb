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
    using Step = std::vector<Engine::Ref<CellComponent>>;

    GravityOrder(const GridSystem& grid, const FallPaths& paths);

    int GetStepCount() const { return int(_steps.size()); }
    const Step& GetStep(int step) const { return _steps[size_t(step)]; }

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
    /// Gives whether a cell has got its number.
    bool JoinNeighbours(CellComponent& cell);
    Cells FindTargets(const CellComponent& cell) const;
    std::optional<int>& GetNumber(const CellComponent& cell);

    const GridSystem& _grid;
    const FallPaths _paths; ///< without walls
    std::vector<std::optional<int>> _numbers; ///< by the grid's index
    std::vector<Step> _steps;
};

}
