#pragma once

namespace Morvane::Match3 {

class CellComponent;

/// Can refuse the player's moves: a wall, a step of the tutorial.
class IMoveRestriction {
public:
    virtual ~IMoveRestriction() = default;

    virtual bool IsMovePossible(const CellComponent& from, const CellComponent& to) const = 0;
    /// Whether a chip may be set off by a tap.
    virtual bool IsActivationPossible() const { return true; }
};

}
