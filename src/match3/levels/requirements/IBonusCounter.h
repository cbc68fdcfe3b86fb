#pragma once

#include "engine/Event.h"

namespace Morvane::Match3 {

/// What is left of a limitation when the level is won, as rewards.
class IBonusCounter {
public:
    virtual ~IBonusCounter() = default;

    Engine::Event<> Changed;
    /// Still to be given.
    virtual int GetRewardCount() const = 0;
    virtual void Consume() = 0;
};

/// A limitation that turns into rewards.
class IBonusCounterProvider {
public:
    virtual ~IBonusCounterProvider() = default;

    virtual IBonusCounter& GetBonusCounter() = 0;
};

/// A goal that adds to the reward of a won level.
class IBonusRewardAmountProvider {
public:
    virtual ~IBonusRewardAmountProvider() = default;

    virtual int GetAmount() const = 0;
};

}
