#pragma once

#include "match3/specials/CombinationProvider.h"

namespace Morvane::Match3 {

/// Base of those for a rainbow with another special chip.
class RainbowSpecialCombinationProvider : public CombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<RainbowSpecialCombinationProvider>& type);

    /// What the chips of the colour become: one of these, by chance if there are several.
    std::vector<Engine::Ref<ChipComponent>> ChipPrefabs;
};

class RainbowBombCombinationProvider final : public RainbowSpecialCombinationProvider {
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};
class RainbowFireworkCombinationProvider final : public RainbowSpecialCombinationProvider {
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};
class RainbowLineBreakerCombinationProvider final : public RainbowSpecialCombinationProvider {
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};

}
