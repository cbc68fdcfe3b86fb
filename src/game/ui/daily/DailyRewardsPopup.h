/*
 * Declares the popup of the weekly rewards, which ties one presenter per day to the rewards system
 * and runs one claim at a time.
 */
#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Core {
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

class DailyRewardPresenter;
class DailyRewardsSystem;
class PurchasedRewardsFlight;

/// Shows the rewards of the week, and hands out that of today.
class DailyRewardsPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<DailyRewardsPopup>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnShowing() override;

    void ClaimReward();
    Engine::Routine Claim();

    std::vector<Engine::Ref<DailyRewardPresenter>> _rewardsPresenters; ///< the first day first
    Engine::Ref<PurchasedRewardsFlight> _rewardsFlight;

    Engine::Ref<DailyRewardsSystem> _dailyRewardsSystem;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPacks;
    // Runs from the accepted click until the popup is told to hide; ClaimReward ignores further
    // clicks in that time.
    Engine::RoutineHandle _claiming;
};

}
