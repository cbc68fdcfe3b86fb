#pragma once

namespace Morvane::Match3 {

class CellComponent;
class Spreader;

/// Can keep a spreader out of a cell.
class ISpreadingConstraint {
public:
    virtual ~ISpreadingConstraint() = default;

    virtual bool IsSpreadingPossible(const Spreader& spreader, const CellComponent& target) const = 0;
};

}
