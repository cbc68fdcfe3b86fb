#pragma once

#include "engine/Asset.h"
#include "match3/rules/shuffle/ShuffleAttempt.h"

namespace Morvane::Match3 {

/// Decides when the chips must be rearranged.
class ShuffleBaseRules : public Engine::Asset {
public:
    virtual bool IsShuffleNeeded(const ShuffleAttempt::Services& board, ShuffleMode mode) const = 0;
};

}
