#pragma once

#include "match3/specials/boosters/BaseBoosterSystem.h"

namespace Morvane::Match3 {

/// The booster that smashes one cell.
class HammerSystem final : public BaseBoosterSystem {
private:
    bool IsValidTarget(const CellComponent& target) const override { return CanReceiveImpact(target); }
    void ScheduleImpacts(CellComponent& target, const Striker& strike) override { strike(target, BeginImpact(target)); }
};

}
