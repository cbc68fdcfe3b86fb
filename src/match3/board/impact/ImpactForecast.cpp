#include "match3/board/impact/ImpactForecast.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"

#include <algorithm>

namespace Morvane::Match3 {

namespace {

    /// The chip that is hit next, with the health that it will have by then.
    struct Target {
        Engine::Ref<ChipComponent> Chip;
        int Health = 0;
        int Depth = 0;

        void Enter(Engine::Ref<ChipComponent> chip)
        {
            Chip = chip;
            Health = chip ? chip->Impacts.GetHealth() : 0;
        }
    };

}

std::vector<ChipImpactInfo> ForecastImpacts(const CellComponent& cell, std::span<const PlannedImpact> impacts)
{
    std::vector<ChipImpactInfo> forecast;
    // What one chip of the stack takes counts as taken by those below it.
    const auto isAccepted = [&forecast](const ImpactType& type) {
        return std::ranges::find(forecast, &type, &ChipImpactInfo::Type) != forecast.end();
    };
    Target target;
    target.Enter(cell.GetChip());
    for (const auto& impact : impacts) {
        int value = impact.Value;
        while (true) {
            if (!target.Chip)
                return forecast;
            if (!isAccepted(*impact.Type) && !target.Chip->GetStatus().CanBeImpacted(*impact.Type))
                break;
            const int rest = target.Health + value;
            const int health = std::max(rest, 0);
            forecast.push_back({ target.Chip, impact.Type, value, health, health - target.Health, target.Depth });
            target.Health = health;
            if (health > 0)
                break;
            target.Enter(target.Chip->GetChild());
            ++target.Depth;
            value = std::min(rest, 0);
        }
    }
    return forecast;
}

std::vector<ChipImpactInfo> ForecastScheduledImpacts(const CellComponent& cell)
{
    std::vector<PlannedImpact> impacts;
    for (const auto& impact : cell.Impacts.GetScheduled())
        impacts.push_back({ impact->GetValue(), impact->GetType().Get() });
    return ForecastImpacts(cell, impacts);
}

}
