#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Core {
class ProductPackInstance;
}

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Game {

/// One day of the week in the popup of the daily rewards.
class DailyRewardPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<DailyRewardPresenter>& type);

    /// 0 days to go for today, less for a day whose reward the player has had.
    void Present(Core::ProductPackInstance& reward, int daysToGo);
    /// Ticks the day off.
    Engine::Routine PresentClaim();

private:
    Engine::Ref<Engine::Animator> _presenterAnimator;
    // Its triggers
    std::string _checkMarkShowTrigger = "Past";
    std::string _checkMarkSpawnAnimation = "Today";
    std::string _checkMarkClaimAnimation = "Claim";
    std::string _checkMarkIdleAnimation = "Claimed"; ///< the state of a day that is over
};

}
