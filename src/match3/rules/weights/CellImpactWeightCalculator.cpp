/*
 * Sums what the registered cell criteria give for those cells of the current zone whose chip
 * expects an impact. It is container and criterion at once, and its total goes into that of
 * ImpactWeightSystem.
 */
#include "match3/rules/weights/CellImpactWeightCalculator.h"

#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CellImpactWeightCalculator);

void CellImpactWeightCalculator::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves the container that Init registers with, so this call must stay.
    RegisteredImpactWeightCriterion::InjectDependencies(container);
    container.Resolve(_gridSystem);
}

float CellImpactWeightCalculator::CalculateImpactWeight() const
{
    float weight = 0;
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (const auto chip = cell->GetChip(); chip && chip->Impacts.WillBeImpacted())
            weight += Sum(*cell);
    return weight;
}

}
