#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Core {
class InputLockSystem;
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

class DailyRewardPresenter;
class LevelPackRewardsController;
class PurchasedRewardsFlight;
struct LevelPackRewardInfo;

/// Shows the gifts that wait on the way through the levels, and hands out those that the player has reached.
class LevelPackRewardsPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<LevelPackRewardsPopup>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnShowing() override;

    void SpawnView(LevelPackRewardInfo& reward);
    void ClaimReward();
    Engine::Routine Claim();

    Engine::Ref<Engine::SceneObject> _rewardPrefab;
    Engine::Ref<Engine::SceneObject> _rewardsParent;
    Engine::Ref<PurchasedRewardsFlight> _rewardsFlight;
    // One of both is there.
    Engine::Ref<Engine::SceneObject> _earned; ///< with the button that hands out the next gift
    Engine::Ref<Engine::SceneObject> _ahead; ///< tells how far it is to the next gift

    Engine::Ref<LevelPackRewardsController> _levelPackRewards;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPacks;
    Engine::Ref<Core::InputLockSystem> _inputLockSystem;
    Engine::Ref<LevelPackRewardInfo> _nextReward;
    Engine::Ref<DailyRewardPresenter> _nextRewardView;
    Engine::RoutineHandle _claiming;
};

}
