#include "match3/levels/requirements/ChipTagRequirementHelpers.h"

#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/ChipStack.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CommonChipConsumptionRequirementHelper);
REGISTER_TYPE(ChipCleanupRequirementHelper);
REGISTER_TYPE(ChipImpactRequirementHelper);

void CommonChipConsumptionRequirementHelper::Describe(Engine::TypeBuilder<CommonChipConsumptionRequirementHelper>& type)
{
    type.Field("_containerDepthStep", &CommonChipConsumptionRequirementHelper::_containerDepthStep);
}

float CommonChipConsumptionRequirementHelper::GetCellModifyingRatio(const CellComponent& cell) const
{
    int depth = 0;
    FindInStack(cell, StackPart::Whole, [&](const auto& chip) { return HasTag(chip) || (++depth, false); });
    return 1 - _containerDepthStep * float(depth);
}

void ChipImpactRequirementHelper::Describe(Engine::TypeBuilder<ChipImpactRequirementHelper>& type)
{
    type.Field("_chipTag", &ChipImpactRequirementHelper::_chipTag);
}

bool ChipImpactRequirementHelper::IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const
{
    return ChipTagRequirementHelper::IsCellToImpact(cell, impactType) &&
        FindInStack(cell, StackPart::Visible,
            [&](const auto& chip) { return HasTag(chip) && CanBeImpacted(chip, impactType); });
}

}
