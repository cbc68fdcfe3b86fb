/*
 * Draws a chip template from a weighted list, which comes from the described field or from the
 * level's state. Forbidden tags narrow the list for a single draw, while the reduced matches mode
 * changes the stored weights for all later ones.
 */
#include "match3/rules/generation/RandomChipGenerationRule.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/util/ICustomRandom.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(RandomChipGenerationRule);

void RandomChipGenerationRule::Describe(Engine::TypeBuilder<RandomChipGenerationRule>& type)
{
    type.Field("_chipWeights", &RandomChipGenerationRule::_chipWeights);
}

void RandomChipGenerationRule::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_origins); }

void RandomChipGenerationRule::Sync(Core::State& state)
{
    ChipWeightsLayout layout(_chipWeights, *_origins);
    state.Sync("chipWeights", layout);
}

ChipGenerationRuleBase::ChipTemplate RandomChipGenerationRule::ApplyRule(
    CellComponent& cell, const ForbiddenChipTags& notAllowed)
{
    // The cell supplies the random source. The stored list is used as it is when nothing is
    // forbidden; otherwise the draw works on a filtered result.
    auto& random = cell.GetRandom();
    return notAllowed.empty() ? DrawChip(_chipWeights, random)
                              : DrawChip(FilterChips(_chipWeights, notAllowed), random);
}

void RandomChipGenerationRule::EnableReducedMatchesMode()
{
    // The largest weight has to be known before any is replaced. Weights 3, 5 and 0 become 3, 5
    // and 5; if all are 0, nothing changes.
    int largest = 0;
    for (const auto& [chip, weight] : _chipWeights)
        largest = std::max(largest, weight);
    for (auto& [chip, weight] : _chipWeights)
        if (weight == 0)
            weight = largest;
}

}
