#include "match3/rules/weights/ChipImpactWeightCalculator.h"

#include "engine/TypeBuilder.h"
#include "match3/board/impact/ImpactForecast.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipImpactWeightCalculator);

float ChipImpactWeightCalculator::CalculateImpactWeight(const CellComponent& cell) const
{
    float weight = 0;
    for (const auto& info : ForecastScheduledImpacts(cell))
        weight += Sum(info);
    return weight;
}

}
