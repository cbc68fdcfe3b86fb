/*
 * Watches generated chips and takes the replace impact type away from those the goals need. Init
 * subscribes to the generation system, and each chip that arrives is examined at once and again
 * whenever its TagsSetChanged is raised. The goals decide whether a chip is needed, given the chip
 * and an excluded tag. InjectDependencies must run before Init, which already uses the generation
 * system.
 */
#include "match3/board/impact/ChipImpactTypesSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/IChipGoals.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipImpactTypesSystem);

void ChipImpactTypesSystem::Describe(Engine::TypeBuilder<ChipImpactTypesSystem>& type)
{
    type.Field("_excludedChipTags", &ChipImpactTypesSystem::_excludedChipTags)
        .Field("_chipGenerationHandlerOrder", &ChipImpactTypesSystem::_chipGenerationHandlerOrder);
}

void ChipImpactTypesSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_generation, _goals);
    // Looked up by its id, unlike the two services above, which are resolved by their types.
    _replaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
}

void ChipImpactTypesSystem::Init()
{
    // The described order value is passed along with the handler, to place it among the other
    // handlers of the same event.
    _generation->AddChipGeneratedEventHandler(
        { this, &ChipImpactTypesSystem::OnChipGenerated }, _chipGenerationHandlerOrder);
}

void ChipImpactTypesSystem::OnChipGenerated(ChipComponent& chip)
{
    Examine(chip);
    // Tags pushed or popped later can change what the goals say about the chip, so the first
    // examination is not enough.
    chip.TagsSetChanged.Add(this, &ChipImpactTypesSystem::Examine);
}

void ChipImpactTypesSystem::Examine(ChipComponent& chip)
{
    const auto isNeeded = [&](const ChipTagSet::Tag& excluded) { return _goals->IsChipNeeded(chip, *excluded); };
    // CanBeImpacted is false for a blocked chip and for one that does not accept the type, so
    // RemoveType is called for neither. Examining a chip again after the removal thus does nothing
    // more. This method only takes the type away; it does not give it back when the chip is no
    // longer needed.
    if (std::ranges::any_of(_excludedChipTags, isNeeded) && chip.GetStatus().CanBeImpacted(*_replaceImpactType))
        chip.Impacts.RemoveType(*_replaceImpactType);
}

}
