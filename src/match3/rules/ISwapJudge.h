#pragma once

#include <functional>

namespace Morvane::Match3 {

class CellComponent;

/// Decides at the end of a swap whether it was worth a move.
class ISwapJudge {
public:
    virtual ~ISwapJudge() = default;

    /// None when the chips of the two cells match nothing; else the call that consumes their matches, before it
    /// returns.
    virtual std::function<void()> PreprocessSwap(CellComponent& from, CellComponent& to) = 0;
};

}
