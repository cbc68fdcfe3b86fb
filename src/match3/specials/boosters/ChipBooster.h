#pragma once

#include "match3/specials/boosters/Booster.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class BaseChipBoosterPlacingRule;
class ChipComponent;

/// A booster that the player takes into a level: it puts special chips on the board.
class ChipBooster final : public Booster {
public:
    /// One chip to be placed, with rules of its own.
    struct PlacingChipInstance {
        Engine::Ref<ChipComponent> ChipPrefab;
        std::vector<Engine::Ref<BaseChipBoosterPlacingRule>> PlacingRules; ///< the cell must suit all of them
    };

    class PlacingChip {
    public:
        static void Describe(Engine::TypeBuilder<PlacingChip>& type);

        /// Missing rules are reported and left out.
        PlacingChipInstance CreateInstance(Core::Instantiator& instantiator) const;

    private:
        Engine::Ref<ChipComponent> _chipPrefab;
        std::vector<Engine::Ref<BaseChipBoosterPlacingRule>> _placingRulePrefabs;
    };

    static void Describe(Engine::TypeBuilder<ChipBooster>& type);

    const std::vector<PlacingChip>& GetPlacingChips() const { return _placingChips; }

private:
    std::vector<PlacingChip> _placingChips;
};

}
