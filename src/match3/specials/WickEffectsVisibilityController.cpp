/*
 * Switches a chip's spark streams on and off as its place changes. They go out only while the chip
 * has a cell but no container cell. StopParticles lasts until the next change of place, which sets
 * them anew.
 */
#include "match3/specials/WickEffectsVisibilityController.h"

#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/SparkStream.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WickEffectsVisibilityController);

void WickEffectsVisibilityController::Describe(Engine::TypeBuilder<WickEffectsVisibilityController>& type)
{
    type.Field("_particleSystems", &WickEffectsVisibilityController::_particleSystems);
}

void WickEffectsVisibilityController::Listen(ChipComponent& chip)
{
    chip.TransformParentChanged.Add(WhileFollowing(this), &WickEffectsVisibilityController::OnPlaceChanged);
    // The event reports later changes only, so the present place is applied at once.
    OnPlaceChanged(chip);
}

void WickEffectsVisibilityController::OnPlaceChanged(ChipComponent& chip)
{
    Burn(!chip.GetCell() || chip.GetContainerCell());
}

void WickEffectsVisibilityController::Burn(bool isBurning) const
{
    for (const auto& sparks : _particleSystems)
        if (sparks)
            sparks->SetEnabled(isBurning);
}

}
