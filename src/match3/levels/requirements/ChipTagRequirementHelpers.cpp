/*
 * Refines the tag search for three helpers. The consumption helper turns the depth of the wanted
 * chip into a factor, used for cells and, once registered with the calculator, for single impacts.
 * The cleanup helper adds nothing, and the impact helper brings its own tag and a stricter test.
 */
#include "match3/levels/requirements/ChipTagRequirementHelpers.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/impact/ImpactForecast.h"
#include "match3/levels/requirements/ChipRequirement.h"
#include "match3/levels/requirements/ChipStack.h"
#include "match3/rules/weights/ChipImpactWeightCalculator.h"

#include <utility>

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
    // `HasTag` is asked first, so only the chips above the wanted one are counted. With two of
    // them and a step of 0.05 the factor is 1 - 0.05 * 2 = 0.9.
    FindInStack(cell, StackPart::Whole, [&](const auto& chip) { return HasTag(chip) || (++depth, false); });
    return GetDepthWeightFactor(depth);
}

// Weighing impacts

void CommonChipConsumptionRequirementHelper::InjectDependencies(Core::DependencyContainer& container)
{
    ChipTagRequirementHelper::InjectDependencies(container);
    _chipImpactWeightCalculator = container.ResolveOptional<ChipImpactWeightCalculator>();
}

void CommonChipConsumptionRequirementHelper::Initialize(const Requirement& requirement)
{
    ChipTagRequirementHelper::Initialize(requirement);
    if (const auto* goal = dynamic_cast<const ChipRequirement*>(&requirement))
        _requiredCount = goal->GetRequiredCount();
}

void CommonChipConsumptionRequirementHelper::RegisterWeightCriterion()
{
    // Without a calculator the flag stays false; with one, a second call does nothing.
    if (_chipImpactWeightCalculator && !std::exchange(_isRegistered, true))
        _chipImpactWeightCalculator->RegisterCriterion(*this);
}

void CommonChipConsumptionRequirementHelper::UnregisterWeightCriterion()
{
    if (std::exchange(_isRegistered, false) && _chipImpactWeightCalculator)
        _chipImpactWeightCalculator->UnregisterCriterion(*this);
}

float CommonChipConsumptionRequirementHelper::CalculateImpactWeight(const ChipImpactInfo& info) const
{
    // A count of 0, which a goal that isn't about chips leaves in place, has to stop here, before
    // the division. A weight of 2, a factor of 0.9 and 10 required chips give 2 * 0.9 / 10 = 0.18.
    if (!HasTag(*info.Chip) || _requiredCount == 0)
        return 0;
    return GetRequirementWeight() * GetDepthWeightFactor(info.Depth) / float(_requiredCount);
}

void ChipImpactRequirementHelper::Describe(Engine::TypeBuilder<ChipImpactRequirementHelper>& type)
{
    type.Field("_chipTag", &ChipImpactRequirementHelper::_chipTag);
}

bool ChipImpactRequirementHelper::IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const
{
    // The base check asks only the outer chip about the impact; the second search asks the tagged
    // chip itself.
    return ChipTagRequirementHelper::IsCellToImpact(cell, impactType) &&
        FindInStack(cell, StackPart::Visible,
            [&](const auto& chip) { return HasTag(chip) && CanBeImpacted(chip, impactType); });
}

}
