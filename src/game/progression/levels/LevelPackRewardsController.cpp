/*
 * Builds a list of gifts from the configured pairs of level and product pack, and tracks which of
 * them were taken. Whether a gift is earned is not stored but asked of the level checker each
 * time; only the taken ones go into the save. GetProgress measures the way from the gift before,
 * and Take hands a gift over.
 */
#include "game/progression/levels/LevelPackRewardsController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelPack.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(LevelPackRewardsController);

void LevelPackRewardsController::Describe(Engine::TypeBuilder<LevelPackRewardsController>& type)
{
    type.Field("_levelPack", &LevelPackRewardsController::_levelPack)
        .Field("_rewards", &LevelPackRewardsController::_rewards);
}

void LevelPackRewardsController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup, _productPacks, _levelCompleteChecker);
}

void LevelPackRewardsController::Init()
{
    for (const auto& [level, productPack] : _rewards) {
        const auto reward = std::make_shared<LevelPackRewardInfo>();
        reward->Level = level;
        // The index counts from 0, so index 9 becomes level 10. Each rewarded level has to be part
        // of _levelPack.
        reward->LevelNumber = _levelPack->FindLevelIndex(level).value() + 1;
        reward->ProductPack = productPack;
        _allRewards.push_back(reward);
    }
    // Registered after the list is built, because Sync goes through it.
    _saveGroup->RegisterSynchronizable("LevelPackRewardsController", *this);
}

/// A gift is known by its level, whose number may change when others come in before it.
void LevelPackRewardsController::Sync(Core::State& state)
{
    std::vector<std::string> taken;
    for (const auto& reward : _allRewards)
        if (reward->IsTaken)
            taken.push_back(reward->Level.GetAssetGuid());
    // The list goes in with the current state, and the flags are then set from what it holds
    // afterwards. A saved level that has no gift any more is ignored, and is missing from the list
    // the next time.
    state.Sync("takenLevels", taken);
    for (const auto& reward : _allRewards)
        reward->IsTaken = std::ranges::find(taken, reward->Level.GetAssetGuid()) != taken.end();
}

Engine::Ref<LevelPackRewardInfo> LevelPackRewardsController::GetNextReward() const
{
    const auto next = std::ranges::find(_allRewards, false, [](const auto& reward) { return reward->IsTaken; });
    return next == _allRewards.end() ? nullptr : next->get();
}

bool LevelPackRewardsController::IsEarned(const LevelPackRewardInfo& reward) const
{
    return _levelCompleteChecker->IsLevelCompleted(reward.Level);
}

LevelPackRewardsController::Progress LevelPackRewardsController::GetProgress(const LevelPackRewardInfo& reward) const
{
    int first = 0;
    for (const auto& before : _allRewards)
        if (before->LevelNumber < reward.LevelNumber)
            first = std::max(first, before->LevelNumber);
    // With gifts at levels 10 and 25, first is 10 for the second gift, and the span takes indices
    // 10 to 24, which are levels 11 to 25. For the earliest gift it starts at index 0.
    const auto stretch = std::span(_levelPack->GetLevels()).subspan(size_t(first), size_t(reward.LevelNumber - first));
    if (IsEarned(reward)) // whoever played in another order may have left some of the others out
        return { int(stretch.size()), int(stretch.size()) };
    const auto won = std::ranges::count_if(
        stretch, [this](const auto& level) { return _levelCompleteChecker->IsLevelCompleted(level); });
    return { int(won), int(stretch.size()) };
}

void LevelPackRewardsController::Take(LevelPackRewardInfo& reward)
{
    if (reward.IsTaken || !IsEarned(reward))
        return;
    // Set before giving, so that a second call from a handler returns above.
    reward.IsTaken = true;
    _productPacks->GetInstance(reward.ProductPack)->GiveForFree();
    reward.Taken.Raise(reward);
}

}
