#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/ISynchronizable.h"
#include "core/state/items/CountedItemRewards.h"
#include "engine/Routine.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class CountedItemInstanceContainer;
class PopupSystem;
class SaveGroup;
class SimpleAnimation;
}

namespace Morvane::Engine {
class Animator;
class Transform;
}

namespace Morvane::Game {

class RewardsArrayPresenter;

/// The screen around an advert. Each advert is a step, and the last step of the row brings a reward. Between the steps
/// the player can buy himself free, if the game has a popup for that.
class InterstitialProgressManager final : public Core::BaseBehaviour,
                                          public Core::IInjectable,
                                          public Core::IInitable,
                                          public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<InterstitialProgressManager>& type);

    /// Before the advert; ends when the screen covers everything.
    Engine::Routine Show();
    /// After it; ends when the game can go on.
    Engine::Routine AdvanceProgress();

    void OnPurchaseButtonPressed() { _purchaseButtonPressed = true; }
    void StopTimerButtonPressed() { _stopTimerButtonPressed = true; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::Routine WaitForDecision();
    Engine::Routine GiveReward();

    Engine::Ref<Core::SimpleAnimation> _screen;
    std::vector<Engine::Ref<Engine::Animator>> _progressionPresenters; ///< one for each step
    std::string _rewardPresenterShowTrigger = "Show";
    std::string _rewardPresenterShowImmediateTrigger = "ImmediateShow";

    Engine::Ref<Core::SimpleAnimation> _decision; ///< "tap to go on", and the purchase button
    float _purchaseDecisionDuration = 1;
    Core::SceneReferenceRef _interstitialPurchasePopupScene;

    Engine::AssetRef<Core::CountedItemFixedReward> _reward;
    Engine::Ref<RewardsArrayPresenter> _rewardFlight;
    Engine::Ref<Engine::Transform> _rewardProjectilesTarget;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItems;
    int _progressValue = 0; ///< steps that have been made
    bool _purchaseButtonPressed = false;
    bool _stopTimerButtonPressed = false;
};

}
