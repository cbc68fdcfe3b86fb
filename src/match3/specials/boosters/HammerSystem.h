#pragma once

#include "match3/specials/boosters/BaseBoosterSystem.h"

namespace Morvane::Match3 {

/// The booster that smashes one cell. What it can't harm does not cost it.
class HammerSystem final : public BaseBoosterSystem {
private:
    bool IsValidTarget(const CellComponent& target) const override { return CanHarm(target); }
    void ScheduleImpacts(CellComponent& target, const Striker& strike) override { strike(target, BeginImpact(target)); }
};

}
