/*
 * Swaps a placeholder object in the layout for a real chip, then disposes of the placeholder's
 * whole object.
 */
#include "match3/rules/generation/PredefinedVariativeChip.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(PredefinedVariativeChip);

void PredefinedVariativeChip::Describe(Engine::TypeBuilder<PredefinedVariativeChip>& type)
{
    type.Field("_variationId", &PredefinedVariativeChip::_variationId);
}

void PredefinedVariativeChip::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void PredefinedVariativeChip::ReplaceByChip(ChipComponent& chip)
{
    // The search for a container starts at the parent, not at the placeholder itself. With no
    // parent or no container the chip is not placed, but the placeholder goes all the same.
    const auto parent = GetObject().GetParent();
    if (const auto container = parent ? parent->GetInParents<ChipContainerComponent>() : nullptr)
        container->ChangeChipSilently(chip, ChipMovementType::Immediate);
    _instantiator->DisposeGameObject(GetObject());
}

}
