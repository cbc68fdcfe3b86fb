#pragma once

#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"

#include <algorithm>
#include <vector>

namespace Morvane::Match3 {

class ImpactType;

/// What one impact will do to one chip of a cell's stack.
struct ChipImpactInfo {
    const ChipComponent* Chip = nullptr;
    int ImpactValue = 0; ///< what reaches this chip: negative, or 0
    int Health = 0; ///< left after it
    int ReceivedImpactValue = 0; ///< change of the health: negative, or 0
    int Depth = 0; ///< 0 for the cell's own chip, 1 for the one in it
};

/// Follows impacts through a cell's stack, one after the other, without changing anything: those that are scheduled, or
/// some that somebody only wonders about.
class ImpactForecast {
public:
    explicit ImpactForecast(const CellComponent& cell) { Enter(cell.GetChip().Get()); }

    /// The visitor gets what the next impact will do to each chip that it reaches.
    template <class Visitor>
    void Follow(int value, const ImpactType& type, const Visitor& visitor)
    {
        while (_chip && IsTaken(type)) {
            const int rest = _health + value;
            const int health = std::max(rest, 0);
            visitor(ChipImpactInfo { _chip, value, health, health - _health, _depth });
            _health = health;
            if (health > 0)
                return;
            Enter(_chip->GetChild().Get());
            ++_depth;
            value = std::min(rest, 0);
        }
    }

private:
    void Enter(const ChipComponent* chip)
    {
        _chip = chip;
        _health = chip ? chip->Impacts.GetHealth() : 0;
    }
    bool IsTaken(const ImpactType& type);

    const ChipComponent* _chip = nullptr; ///< the one that is hit next
    int _health = 0; ///< that it will have by then
    int _depth = 0;
    std::vector<const ImpactType*> _takenAround; ///< what one chip of the stack takes counts as taken by those in it
};

/// Follows all that is scheduled on the cell.
template <class Visitor>
void ForecastScheduledImpacts(const CellComponent& cell, const Visitor& visitor)
{
    ImpactForecast forecast(cell);
    for (const auto& impact : cell.Impacts.GetScheduled())
        forecast.Follow(impact->GetValue(), *impact->GetType(), visitor);
}

}
