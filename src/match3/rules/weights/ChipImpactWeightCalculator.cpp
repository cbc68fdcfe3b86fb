/*
 * Passes each impact forecast for a cell to the registered chip criteria; their sum becomes one
 * term of CellImpactWeightCalculator.
 */
#include "match3/rules/weights/ChipImpactWeightCalculator.h"

#include "engine/TypeBuilder.h"
#include "match3/board/impact/ImpactForecast.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipImpactWeightCalculator);

float ChipImpactWeightCalculator::CalculateImpactWeight(const CellComponent& cell) const
{
    float weight = 0;
    ForecastScheduledImpacts(cell, [&](const ChipImpactInfo& info) { weight += Sum(info); });
    return weight;
}

}
