/*
 * Registers the two reward assets, describes the fields that content fills, and creates the
 * rewards from them. CreateInstance goes through the instantiator and leaves the asset unchanged,
 * so one asset can serve many times.
 */
#include "match3/rewards/Match3RewardAssets.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/rewards/ChipBoosterMatch3Reward.h"
#include "match3/rewards/MovesMatch3Reward.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipBoosterMatch3RewardAsset);
REGISTER_TYPE(MovesMatch3RewardAsset);

void ChipBoosterMatch3RewardAsset::Describe(Engine::TypeBuilder<ChipBoosterMatch3RewardAsset>& type)
{
    type.Field("_chipBooster", &ChipBoosterMatch3RewardAsset::_chipBooster)
        .Field("_presenterPrefab", &ChipBoosterMatch3RewardAsset::_presenterPrefab);
}

std::shared_ptr<Match3Reward> ChipBoosterMatch3RewardAsset::CreateInstance(Core::Instantiator& instantiator) const
{
    // The booster has to be set: the reward reads its placing chips as soon as its dependencies
    // are injected. The presenter may be left out.
    return instantiator.InstantiateObject<ChipBoosterMatch3Reward>(_chipBooster, _presenterPrefab);
}

void MovesMatch3RewardAsset::Describe(Engine::TypeBuilder<MovesMatch3RewardAsset>& type)
{
    type.Field("_movesItem", &MovesMatch3RewardAsset::_movesItem)
        .Field("_movesAmount", &MovesMatch3RewardAsset::_movesAmount)
        .Field("_presenterPrefab", &MovesMatch3RewardAsset::_presenterPrefab);
}

std::shared_ptr<Match3Reward> MovesMatch3RewardAsset::CreateInstance(Core::Instantiator& instantiator) const
{
    return instantiator.InstantiateObject<MovesMatch3Reward>(_movesItem, _movesAmount, _presenterPrefab);
}

}
