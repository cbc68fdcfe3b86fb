#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Match3 {

class HapticType;

/// What a rainbow does to the chips of its colour, and how that looks.
class RainbowSettings final : public Engine::Asset {
public:
    using ImpactTypesByTag = Core::KeyValueList<ChipTagSet::Tag, ImpactTypeRef>;
    using NeighbourImpactTypes = Core::KeyValueList<ImpactTypeRef, ImpactTypeRef>;

    static void Describe(Engine::TypeBuilder<RainbowSettings>& type);

    /// For chips of the colour; the first entry that the tag belongs to.
    const ImpactTypeRef& FindTargetsImpactType(const ChipTag& tag) const;
    /// For the rainbow itself.
    const ImpactTypeRef& FindRainbowConsumptionImpactType(const ChipTag& tag) const;

    ChipTagSet TargetChipTags { AbstractTags::Allowed }; ///< what it can take as its colour
    int ImpactValue = -1;
    Core::GameControlsModeRef ActivationMode;
    ImpactTypeRef TargetsDefaultImpactType;
    ImpactTypeRef SelfConsumptionDefaultImpactType;
    Engine::AssetRef<HapticType> HapticImpactType;
    ImpactTypesByTag TargetsImpactTypes;
    ImpactTypesByTag SelfConsumptionImpactTypes;
    /// What the cells beside receive for an impact of one kind; nothing without an entry.
    NeighbourImpactTypes TargetNeighbourImpactTransformTable;
    NeighbourImpactTypes SelfConsumptionNeighbourImpactTransformTable;
    float ImpactWaitingDuration = 0; ///< after the last ray has arrived
    float SpawnRayInterval = 0.07f;

    int ActivationSortingLayer = 0;
    Engine::Ref<Engine::SceneObject> RayPrefab;
    Engine::Ref<Engine::SceneObject> ActivationEffectPrefab;
    Engine::Ref<Engine::SceneObject> DeactivationEffectPrefab;
};

}
