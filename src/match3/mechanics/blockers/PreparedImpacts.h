#pragma once

#include "engine/Ref.h"
#include "match3/board/cell/CellComponent.h"

#include <functional>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class Impact;

/// Impacts on their way to a blocker that will count as hits: one for each cell, and one of all that were scheduled
/// together.
class PreparedImpacts {
public:
    /// Whether there is room for the impact beside the others.
    bool CanAdd(const CellComponent& cell, const Impact& impact);
    void Add(CellComponent& cell, Impact& impact) { _all.push_back({ cell, impact }); }
    bool Contains(const std::function<bool(const Engine::Ref<CellComponent>&)>& isCell) const;
    /// When it arrives. Gives whether there was one for the cell.
    bool Take(const CellComponent& cell);

private:
    struct Prepared {
        Engine::Ref<CellComponent> Cell;
        Engine::Ref<Match3::Impact> Impact;
    };

    /// Some were cancelled, or the chip could not take them.
    void ForgetOld();

    std::vector<Prepared> _all;
};

}
