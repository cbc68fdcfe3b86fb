/*
 * Declares the pair of a firework and a line breaker, which adds its effect only on landing and
 * keeps the base's launch.
 */
#pragma once

#include "match3/specials/FireworkCombination.h"
#include "match3/specials/LineMissilesPresentation.h"

namespace Morvane::Match3 {

/// The missile carries the line breaker.
class FireworkLineBreakerCombination final : public FireworkCombination {
public:
    FireworkLineBreakerCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkLineBreakerCombinationProvider& provider);

private:
    void OnLanded(CellComponent& cell) override;

    FireworkLineBreakerCombinationProvider& _provider;
    // Fixed at construction, so landing does not have to ask the target chip.
    const bool _isHorizontal;
};

}
