#pragma once

#include "match3/specials/FireworkCombination.h"

namespace Morvane::Match3 {

/// A missile from each chip, and one more.
class FireworkDoubledCombination final : public FireworkCombination {
public:
    FireworkDoubledCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkDoubledCombinationProvider& provider);

private:
    void PlanMoreMissiles(FireworkMissileLogic::Targets& targets) override;
    void CancelMoreMissiles() override;
    void LaunchMoreMissiles() override;

    FireworkDoubledCombinationProvider& _provider;
    std::vector<Missile> _missiles; ///< the target's and the additional one
};

}
