#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Ref.h"
#include "engine/Routine.h"
#include "game/services/adverts/RewardedVideoButton.h"

#include <vector>

namespace Morvane::Core {
class BaseModelFactory;
class ICountedItemUI;
class ICountedItemUIContainer;
class Instantiator;
class ProductPack;
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

/// Shows on the button what the video brings, and sends that to the counters afterwards.
class RewardsContainingRewardedVideoButton final : public RewardedVideoButton, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<RewardsContainingRewardedVideoButton>& type);

    const Engine::AssetRef<Core::ProductPack>& GetRewardVideoProductPack() const { return _rewardVideoProductPack; }

    /// Makes the pictures of the rewards anew.
    void Initialize();
    /// After the video: the player owns the rewards at once, and the screen follows.
    void ConsumeRewards();
    /// Ends the flights, if there are any: the counters show the rewards now.
    void CompleteRewardsConsume();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Core::ProductPackInstance& GetPack() const;
    Engine::Routine FlyRewards();
    /// Of each item in the pack, once.
    std::vector<Engine::Ref<Core::ICountedItemUI>> FindCounters() const;

    Engine::AssetRef<Core::ProductPack> _rewardVideoProductPack;
    Engine::Ref<Engine::SceneObject> _rewardsContainer;
    Engine::AssetRef<Core::BaseModelFactory> _rewardPresenterFactory;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::ICountedItemUIContainer> _counters;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;

    std::vector<Engine::Ref<Engine::SceneObject>> _presenters;
    bool _isConsuming = false;
    Engine::RoutineHandle _consuming;
};

}
