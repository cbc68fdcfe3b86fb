/*
 * Describes the chips of a booster and builds their placing rules on demand. The chip is handed on
 * as a prefab; only the rules are instantiated here.
 */
#include "match3/specials/boosters/ChipBooster.h"

#include "core/app/di/Instantiator.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/specials/boosters/BaseChipBoosterPlacingRule.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipBooster);

void ChipBooster::PlacingChip::Describe(Engine::TypeBuilder<PlacingChip>& type)
{
    type.Field("_chipPrefab", &PlacingChip::_chipPrefab)
        .Field("_placingRulePrefabs", &PlacingChip::_placingRulePrefabs);
}

void ChipBooster::Describe(Engine::TypeBuilder<ChipBooster>& type)
{
    type.Base<Booster>().Field("_placingChips", &ChipBooster::_placingChips);
}

// Each call makes new rules, so two instances share none. They keep the order of the prefabs, and
// with the second of three null, two remain.
ChipBooster::PlacingChipInstance ChipBooster::PlacingChip::CreateInstance(Core::Instantiator& instantiator) const
{
    PlacingChipInstance instance { _chipPrefab, {} };
    for (const auto& rule : _placingRulePrefabs) {
        if (rule)
            instance.PlacingRules.push_back(instantiator.Instantiate(rule));
        else
            Engine::Log::Error("Could not create ChipBooster placing rule for " + _chipPrefab->GetObject().GetName() +
                ". A rule prefab is null.");
    }
    return instance;
}

}
