/*
 * Holds a rainbow's settings and picks impact types by colour. Describe binds field names to
 * members, while the two Find methods share one lookup and differ only in the table and the
 * default they hand to it.
 */
#include "match3/specials/RainbowSettings.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/ImpactType.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(RainbowSettings);

namespace {

    const ImpactTypeRef& FindImpactType(
        const RainbowSettings::ImpactTypesByTag& types, const ChipTag& tag, const ImpactTypeRef& otherwise)
    {
        // The first fitting entry wins, not the closest, so an entry for a child tag must stand
        // before one for its parent. If the table lists parent with A and then child with B, the
        // child tag gets A.
        const auto found =
            std::ranges::find_if(types, [&](const auto& pair) { return tag.IsSameOrChildOf(*pair.first); });
        // The result refers into the table or to the default itself, so it must not be kept beyond
        // the life of either.
        return found == types.end() ? otherwise : found->second;
    }

}

void RainbowSettings::Describe(Engine::TypeBuilder<RainbowSettings>& type)
{
    using Settings = RainbowSettings;
    // The names are set apart from the members: the two that speak of particles fill
    // ActivationEffectPrefab and DeactivationEffectPrefab, so a member can be renamed without
    // touching its name here.
    type.Field("_targetChipTags", &Settings::TargetChipTags)
        .Field("_impactValue", &Settings::ImpactValue)
        .Field("_activationMode", &Settings::ActivationMode)
        .Field("_targetsDefaultImpactType", &Settings::TargetsDefaultImpactType)
        .Field("_selfConsumptionDefaultImpactType", &Settings::SelfConsumptionDefaultImpactType)
        .Field("_hapticImpactType", &Settings::HapticImpactType)
        .Field("_targetsImpactTypes", &Settings::TargetsImpactTypes)
        .Field("_selfConsumptionImpactTypes", &Settings::SelfConsumptionImpactTypes)
        .Field("_targetNeighbourImpactTransformTable", &Settings::TargetNeighbourImpactTransformTable)
        .Field("_selfConsumptionNeighbourImpactTransformTable", &Settings::SelfConsumptionNeighbourImpactTransformTable)
        .Field("_impactWaitingDuration", &Settings::ImpactWaitingDuration)
        .Field("_spawnRayInterval", &Settings::SpawnRayInterval)
        .Field("_activationSortingLayer", &Settings::ActivationSortingLayer)
        .Field("_rayPrefab", &Settings::RayPrefab)
        .Field("_activationParticlesPrefab", &Settings::ActivationEffectPrefab)
        .Field("_deactivationParticlesPrefab", &Settings::DeactivationEffectPrefab);
}

const ImpactTypeRef& RainbowSettings::FindTargetsImpactType(const ChipTag& tag) const
{
    return FindImpactType(TargetsImpactTypes, tag, TargetsDefaultImpactType);
}

const ImpactTypeRef& RainbowSettings::FindRainbowConsumptionImpactType(const ChipTag& tag) const
{
    return FindImpactType(SelfConsumptionImpactTypes, tag, SelfConsumptionDefaultImpactType);
}

}
