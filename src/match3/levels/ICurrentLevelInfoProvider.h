#pragma once

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// The level that is being played.
class ICurrentLevelInfoProvider {
public:
    virtual ~ICurrentLevelInfoProvider() = default;

    virtual std::string GetLevelId() const = 0;
    /// One of them begins the level's random numbers; without any, each play differs.
    virtual std::vector<int> GetRandomSeeds() const = 0;
};

}
