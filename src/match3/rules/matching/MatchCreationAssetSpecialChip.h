#pragma once

#include "engine/Easing.h"
#include "match3/board/BoardOrders.h"
#include "match3/rules/matching/MatchCreationAsset.h"

#include <string>

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

class BlockReason;
class ChipMaterial;

/// For matches that leave a special chip behind, with all that is shown while it comes into being.
class MatchCreationAssetSpecialChip final : public MatchCreationAsset {
public:
    static void Describe(Engine::TypeBuilder<MatchCreationAssetSpecialChip>& type);

    std::shared_ptr<Match> CreateMatch(MatchSystem& system, const FoundMatch& found, MatchOrigin origin) const override;

    /// Template; without one the match only takes its chips away.
    Engine::Ref<ChipComponent> SpecialChip;
    /// How long, and how, the chips of the match fly into the special one.
    float MovingTime = 0.2f;
    Engine::Easing MovingEasing = Engine::Easing::Kind::InQuad;
    /// How much they light up on the way, by the part of it.
    Engine::Curve FlashingEasing;
    /// How they are drawn meanwhile; as usual without one.
    Engine::AssetRef<Match3::ChipMaterial> ChipMaterial;
    /// Templates; for matches of the player, and for those that the board made by itself.
    Engine::Ref<Engine::AudioSource> SwapCreationSound;
    Engine::Ref<Engine::AudioSource> AutoCreationSound;
    /// Template; appears on the special chip.
    Engine::Ref<Engine::SceneObject> MatchEffect;
    int SpecialChipSortingLayer = 0;
    /// The special chip's view: what starts its appearance, the state that shows it, and the event that ends it.
    std::string SpecialChipTrigger;
    std::string SpecialChipExitState;
    std::string SpecialChipCreationCompleteEvent = "CreationComplete";
    /// How long a hidden chip takes that gives way to the special one.
    float ChipReplaceDuration = 0.2f;
    Match3::ImpactPriority ImpactPriority;
    /// The special chip is blocked until it has appeared.
    Engine::AssetRef<Match3::BlockReason> BlockReason;
};

}
