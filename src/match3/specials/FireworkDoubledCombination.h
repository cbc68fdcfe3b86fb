/*
 * Declares the pair of two fireworks, which overrides only the extra missiles and the launch.
 */
#pragma once

#include "match3/specials/FireworkCombination.h"

namespace Morvane::Match3 {

/// A missile from each chip, and one more.
class FireworkDoubledCombination final : public FireworkCombination {
public:
    FireworkDoubledCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkDoubledCombinationProvider& provider);

private:
    std::vector<Missile> CreateMoreMissiles() override;
    void OnLaunching() override;

    FireworkDoubledCombinationProvider& _provider;
    // Null until CreateMoreMissiles has run; afterwards shared with the base's list.
    Missile _bonusMissile;
};

}
