/*
 * Rates a cell for impacts by asking two providers, one for the underlay on it and one for an
 * object below.
 */
#include "match3/mechanics/layers/HiddenObjectImpactWeightCalculator.h"

#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectImpactWeightCalculator);

void HiddenObjectImpactWeightCalculator::Describe(Engine::TypeBuilder<HiddenObjectImpactWeightCalculator>& type)
{
    type.Field("_weight", &HiddenObjectImpactWeightCalculator::_weight);
}

void HiddenObjectImpactWeightCalculator::InjectDependencies(Core::DependencyContainer& container)
{
    // This override hides the base's injection, so it has to be called here.
    RegisteredImpactWeightCriterion::InjectDependencies(container);
    container.Resolve(_hiddenObjectProvider, _underlayComponentProvider);
}

float HiddenObjectImpactWeightCalculator::CalculateImpactWeight(const CellComponent& cell) const
{
    // Both must hold: an underlay over nothing gives 0, and so does an object whose underlay on
    // this cell has gone.
    return _underlayComponentProvider->Find(cell) && _hiddenObjectProvider->HasObjectBelow(cell) ? _weight : 0;
}

}
