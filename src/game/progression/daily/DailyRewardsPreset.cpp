/*
 * Registers the week's list of reward packs as a field, so that content can fill it.
 */
#include "game/progression/daily/DailyRewardsPreset.h"

#include "core/state/items/ProductPack.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DailyRewardsPreset);

void DailyRewardsPreset::Describe(Engine::TypeBuilder<DailyRewardsPreset>& type)
{
    type.Field("_dailyRewards", &DailyRewardsPreset::_dailyRewards);
}

}
