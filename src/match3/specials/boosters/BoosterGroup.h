/*
 * Holds a list of booster assets that can be walked with a range-based for loop, in stored order,
 * or asked for one booster.
 */
#pragma once

#include "match3/specials/boosters/Booster.h"

#include <vector>

namespace Morvane::Match3 {

/// The boosters that one screen shows.
class BoosterGroup final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<BoosterGroup>& type);

    bool Contains(const Booster& booster) const;
    auto begin() const { return _boosters.begin(); }
    auto end() const { return _boosters.end(); }

private:
    std::vector<Engine::AssetRef<Booster>> _boosters;
};

}
