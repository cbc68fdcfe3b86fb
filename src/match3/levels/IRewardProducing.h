#pragma once

namespace Morvane::Match3 {

/// Brings rewards onto the board during the level.
class IRewardProducing {
public:
    virtual ~IRewardProducing() = default;

    virtual void SetProducing(bool isProducing) = 0;
};

}
