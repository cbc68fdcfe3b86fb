#pragma once

#include "match3/specials/BaseChipsSwapCombination.h"

namespace Morvane::Match3 {

/// A special chip changes places with an ordinary one and goes off there, as it would by itself.
class DefaultCombination : public BaseChipsSwapCombination {
public:
    using BaseChipsSwapCombination::BaseChipsSwapCombination;

private:
    Impacts ScheduleImpact() final;
};

class BombDefaultCombination final : public DefaultCombination {
    using DefaultCombination::DefaultCombination;
};
class FireworkDefaultCombination final : public DefaultCombination {
    using DefaultCombination::DefaultCombination;
};
class LineBreakerDefaultCombination final : public DefaultCombination {
    using DefaultCombination::DefaultCombination;
};

}
