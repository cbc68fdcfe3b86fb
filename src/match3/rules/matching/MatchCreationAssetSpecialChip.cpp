/*
 * Describes the settings of matches that create a special chip, and makes those matches. The asset
 * holds only data and templates; the work with them is left to MatchSpecial, which receives the
 * asset itself.
 */
#include "match3/rules/matching/MatchCreationAssetSpecialChip.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/ChipMaterial.h"
#include "match3/rules/matching/MatchSpecial.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MatchCreationAssetSpecialChip);

void MatchCreationAssetSpecialChip::Describe(Engine::TypeBuilder<MatchCreationAssetSpecialChip>& type)
{
    using Asset = MatchCreationAssetSpecialChip;
    // The strings are given separately from the members and do not always follow their names:
    // SwapCreationSound goes by "_specialChipSwapCreationSound". Renaming a member therefore
    // leaves its string as it was.
    type.Field("_specialChip", &Asset::SpecialChip)
        .Field("_movingTime", &Asset::MovingTime)
        .Field("_movingEasing", &Asset::MovingEasing)
        .Field("_flashingEasing", &Asset::FlashingEasing)
        .Field("_chipMaterial", &Asset::ChipMaterial)
        .Field("_specialChipSwapCreationSound", &Asset::SwapCreationSound)
        .Field("_specialChipAutoCreationSound", &Asset::AutoCreationSound)
        .Field("_matchEffect", &Asset::MatchEffect)
        .Field("_specialChipSortingLayer", &Asset::SpecialChipSortingLayer)
        .Field("_specialChipTrigger", &Asset::SpecialChipTrigger)
        .Field("_specialChipExitState", &Asset::SpecialChipExitState)
        .Field("_specialChipCreationCompleteEvent", &Asset::SpecialChipCreationCompleteEvent)
        .Field("_chipReplaceDuration", &Asset::ChipReplaceDuration)
        .Field("_impactPriority", &Asset::ImpactPriority)
        .Field("_blockReason", &Asset::BlockReason);
}

std::shared_ptr<Match> MatchCreationAssetSpecialChip::CreateMatch(
    MatchSystem& system, const FoundMatch& found, MatchOrigin origin) const
{
    // Made through the system's instantiator, unlike a common match. An asset without a special
    // chip template takes this path too; no other kind of match is chosen here.
    return system.GetInstantiator().InstantiateObject<MatchSpecial>(system, found, origin, *this);
}

}
