#pragma once

namespace Morvane::Match3 {

/// The level's time limit.
class ILevelTimer {
public:
    virtual ~ILevelTimer() = default;

    virtual void StartTimer() = 0;
};

}
