/*
 * Separates what content configures from what is given during a level. The base asset has one
 * task, to create a Match3Reward, so callers needn't know which kind they get. Both kinds carry an
 * optional presenter.
 */
#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/items/CountedItem.h"
#include "match3/rewards/BaseMatch3RewardPresenter.h"
#include "match3/specials/boosters/ChipBooster.h"

#include <memory>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class Match3Reward;

/// A reward during a level, as content sets it.
class Match3RewardAsset : public Core::BaseScriptableObject {
public:
    // Each call makes a new reward, which matters because a reward keeps its own cells and
    // listeners.
    virtual std::shared_ptr<Match3Reward> CreateInstance(Core::Instantiator& instantiator) const = 0;
};

class ChipBoosterMatch3RewardAsset final : public Match3RewardAsset {
public:
    static void Describe(Engine::TypeBuilder<ChipBoosterMatch3RewardAsset>& type);

    std::shared_ptr<Match3Reward> CreateInstance(Core::Instantiator& instantiator) const override;

private:
    Engine::AssetRef<ChipBooster> _chipBooster;
    Engine::Ref<BaseMatch3RewardPresenter> _presenterPrefab;
};

class MovesMatch3RewardAsset final : public Match3RewardAsset {
public:
    static void Describe(Engine::TypeBuilder<MovesMatch3RewardAsset>& type);

    std::shared_ptr<Match3Reward> CreateInstance(Core::Instantiator& instantiator) const override;

private:
    Engine::AssetRef<Core::CountedItem> _movesItem;
    int _movesAmount = 0;
    // GeneratingChipMatch3RewardPresenter won't do here, as it casts its reward to
    // ChipBoosterMatch3Reward.
    Engine::Ref<BaseMatch3RewardPresenter> _presenterPrefab;
};

}
