#pragma once

#include "match3/board/Direction.h"

namespace Morvane::Match3 {

class CellComponent;

/// The booster that swaps two neighbours without a match.
class IGlove {
public:
    virtual ~IGlove() = default;

    /// While it is in the player's hand, swipes and taps go to it and not to the board.
    virtual bool IsInHand() const = 0;
    virtual void SwapChips(CellComponent& cell, Direction direction) = 0;
};

}
