#pragma once

#include "match3/rules/shuffle/ShuffleBaseRules.h"

namespace Morvane::Match3 {

/// The player needs a move, and no match may lie ready. At the start of a level, some cells must have no move.
class ShuffleMatch3Rules final : public ShuffleBaseRules {
public:
    bool IsShuffleNeeded(const ShuffleAttempt::Services& board, ShuffleMode mode) const override;
};

}
