#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "core/util/KeyValueList.h"
#include "game/progression/levels/LevelPackRewardInfo.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class ProductPackInstanceContainer;
class SaveGroup;
}

namespace Morvane::Match3 {
class LevelCompleteChecker;
class LevelPack;
}

namespace Morvane::Game {

/// Has a gift for the player at the end of each stretch of levels. It waits until he takes it.
class LevelPackRewardsController final : public Core::BaseBehaviour,
                                         public Core::IInjectable,
                                         public Core::IInitable,
                                         public Core::ISynchronizable {
public:
    struct Progress {
        int Won = 0; ///< levels since the gift before
        int All = 0;
    };

    static void Describe(Engine::TypeBuilder<LevelPackRewardsController>& type);

    /// On the way through the levels.
    const std::vector<std::shared_ptr<LevelPackRewardInfo>>& GetAllRewards() const { return _allRewards; }
    /// The first one that the player has not taken; none after the last.
    Engine::Ref<LevelPackRewardInfo> GetNextReward() const;

    bool IsEarned(const LevelPackRewardInfo& reward) const;
    Progress GetProgress(const LevelPackRewardInfo& reward) const;
    /// Gives it to the player, once.
    void Take(LevelPackRewardInfo& reward);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::AssetRef<Match3::LevelPack> _levelPack;
    Core::KeyValueList<Match3::LevelReference, Engine::AssetRef<Core::ProductPack>> _rewards;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPacks;
    Engine::Ref<Match3::LevelCompleteChecker> _levelCompleteChecker;
    std::vector<std::shared_ptr<LevelPackRewardInfo>> _allRewards;
};

}
