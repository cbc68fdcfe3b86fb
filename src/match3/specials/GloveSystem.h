#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/specials/IGlove.h"

namespace Morvane::Match3 {

/// The glove booster. Nothing puts it into the player's hand yet.
class GloveSystem final : public Core::BaseBehaviour, public IGlove {
public:
    bool IsInHand() const override { return false; }
    void SwapChips(CellComponent&, Direction) override { }
};

}
