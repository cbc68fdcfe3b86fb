#include "match3/levels/requirements/ChipRequirementInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/rules/generation/GenerationSystem.h"

namespace Morvane::Match3 {

void ChipRequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    CountedRequirementInstance::InjectDependencies(container);
    container.Resolve(_generationSystem);
}

void ChipRequirementInstance::Init()
{
    CountedRequirementInstance::Init();
    _generationSystem->AddChipGeneratedEventHandler(
        { this, &ChipRequirementInstance::OnChipGenerated }, GetChipRequirement().GetChipGenerationHandlerOrder());
}

bool ChipRequirementInstance::IsRequirementChip(const ChipComponent& chip) const
{
    return chip.GetTags().Has(*GetRequiredChipTag());
}

}
