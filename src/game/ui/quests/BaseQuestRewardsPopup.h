#pragma once

#include "core/presentation/popups/Popup.h"
#include "core/state/items/CountedItem.h"
#include "core/state/items/RewardInstance.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {
class BaseModelFactory;
class ICountedItemUIContainer;
class ProductPackInstance;
}

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Game {

class QuestRewardPresenter;

/// Unpacks a gift. The rewards leave the box for their places; the next tap sends them to their counters. It only shows
/// them: whoever opened it gives them when they have been taken.
class BaseQuestRewardsPopup : public Core::Popup {
public:
    struct Args : Popup::Args {
        /// What the pack would bring the player now, so it comes before the giving.
        void Add(const Core::ProductPackInstance& pack);

        std::vector<std::shared_ptr<Core::RewardInstance>> Rewards;
        Engine::Handler<> RewardsTakenCallback;
    };

    static void Describe(Engine::TypeBuilder<BaseQuestRewardsPopup>& type);

    /// Goes on; what is still flying arrives at once.
    void OnContinueButtonPressed();

protected:
    using Items = std::vector<Engine::AssetRef<Core::CountedItem>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnShown() override;
    void Dispose() override;

    /// The player has seen enough.
    virtual void OnConsuming() = 0;
    /// Ends when everything that the rewards fly to is there.
    virtual Engine::Routine ShowTargets(Items items);
    /// Empty for the item's counter.
    virtual Engine::Ref<Engine::Transform> FindTarget(const Items::value_type&) const { return {}; }

private:
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;

    void SpawnReward(Core::RewardInstance& reward);

    Engine::Routine FlyToPlaces();
    void SetFlying(const Engine::SceneObject& reward, bool isFlying) const;
    bool AreFlying() const;
    void CompleteFlight();

    Engine::Routine Consume();
    void CompleteConsumption();
    std::vector<Engine::Ref<QuestRewardPresenter>> GetRewardPresenters() const;
    /// Each one once.
    Items CollectItems() const;

    Engine::Ref<Engine::SceneObject> _stubPrefab; ///< an empty place
    Engine::AssetRef<Core::BaseModelFactory> _rewardPresenterFactory;
    Engine::Ref<Engine::SceneObject> _stubsParentTransform;
    Engine::Ref<Engine::SceneObject> _rewardsParentTransform; ///< the box
    float _rewardFlightInterval = 0.15f;
    float _popupHideDelay = 0.3f;
    std::string _rewardFlyingParamName = "IsFlying";
    Engine::Ref<Engine::Button> _continueButton;

    Engine::Ref<Core::ICountedItemUIContainer> _counters;
    std::shared_ptr<Args> _rewards;
    std::vector<Engine::Ref<Engine::SceneObject>> _stubs;
    std::vector<Engine::Ref<Engine::SceneObject>> _presenters; ///< each for the place with the same index
    Engine::RoutineHandle _flight;
    Engine::RoutineHandle _consumption;
    bool _areTaken = false;
};

}
