#pragma once

#include "engine/Asset.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class CountedItem;
}

namespace Morvane::Match3 {

/// The level that is being played.
class ICurrentLevelInfoProvider {
public:
    virtual ~ICurrentLevelInfoProvider() = default;

    virtual std::string GetLevelId() const = 0;
    /// One of them begins the level's random numbers; without any, each play differs.
    virtual std::vector<int> GetRandomSeeds() const = 0;
    /// The booster that helps with this level; none for most.
    virtual Engine::AssetRef<Core::CountedItem> GetTipBooster() const = 0;
};

}
