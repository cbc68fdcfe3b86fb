#pragma once

namespace Morvane::Match3 {

/// The boosters that the player takes into the next level.
class IEquippedBoosters {
public:
    virtual ~IEquippedBoosters() = default;

    virtual bool HasAny() const = 0;
};

}
