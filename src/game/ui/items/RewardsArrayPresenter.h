#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Routine.h"

#include <functional>
#include <vector>

namespace Morvane::Core {
class GroupMotionAnimator;
class TransformLookupSystem;
}

namespace Morvane::Game {

/// Flies a reward to the player's counter in several pictures.
class RewardsArrayPresenter final : public Core::BaseBehaviour,
                                    public Core::IInjectable,
                                    public Core::IPresenter<Core::RewardInstance> {
public:
    struct Args {
        std::shared_ptr<Core::RewardInstance> Reward {}; ///< the presented one when none is given
        std::function<void()> OnComplete {}; ///< everything has arrived
        std::function<void(float)> OnProgress {}; ///< the part that has arrived
        Engine::Vector2 Position {}; ///< in the world
        Engine::Ref<Engine::Transform> FlyParent {}; ///< the item's counter when none is given
        Engine::Ref<Engine::Transform> Parent {}; ///< of the pictures
    };

    static void Describe(Engine::TypeBuilder<RewardsArrayPresenter>& type);

    void Initialize(Core::RewardInstance& model) override { _reward = model.shared_from_this(); }
    const std::shared_ptr<Core::RewardInstance>& GetReward() const { return _reward; }
    /// One flight at a time.
    void Present(Args args);

private:
    using CountedReward = std::shared_ptr<Core::CountedItemRewardInstance>;

    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Routine Fly(CountedReward reward, Args args);
    Engine::Ref<Core::GroupMotionAnimator> SpawnView(
        Core::RewardInstance& reward, const Args& args, Engine::Transform& target) const;

    Engine::AssetRef<Core::BaseModelFactory> _factory; ///< of one picture
    Engine::Vector2Int _spawnOffsetRange;
    Engine::AssetRef<Core::TransformLookupId> _parentId;
    int _maxElements = 10;
    float _startDelay = 1;
    float _elementStartDelay = 0.05f;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    std::shared_ptr<Core::RewardInstance> _reward;
};

}
