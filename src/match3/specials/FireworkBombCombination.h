/*
 * Extends the firework combination with an explosion around the landing cell.
 */
#pragma once

#include "match3/specials/FireworkCombination.h"

namespace Morvane::Match3 {

/// The missile carries the bomb.
class FireworkBombCombination final : public FireworkCombination {
public:
    FireworkBombCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkBombCombinationProvider& provider);

private:
    void OnLanded(CellComponent& cell) override;

    // Held by reference, so the provider must outlive the combination.
    FireworkBombCombinationProvider& _provider;
};

}
