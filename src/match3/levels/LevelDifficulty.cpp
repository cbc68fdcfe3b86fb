/*
 * Binds the reward, the bonus item and its base amount to the field names under which an asset's
 * content supplies them.
 */
#include "match3/levels/LevelDifficulty.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDifficulty);

void LevelDifficulty::Describe(Engine::TypeBuilder<LevelDifficulty>& type)
{
    type.Field("_reward", &LevelDifficulty::_reward)
        .Field("_bonusRewardItem", &LevelDifficulty::_bonusRewardItem)
        .Field("_bonusRewardBaseAmount", &LevelDifficulty::_bonusRewardBaseAmount);
}

}
