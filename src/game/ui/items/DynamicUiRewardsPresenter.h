#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "engine/Routine.h"

namespace Morvane::Game {

/// Shows a reward that the player gets in the middle of the screen, and flies it to its counter.
class DynamicUiRewardsPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DynamicUiRewardsPresenter>& type);

    /// The counter shows what the player has when the last picture has arrived.
    void Present(std::shared_ptr<Core::CountedItemRewardInstance> reward) { Start(Show(std::move(reward))); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Engine::Routine Show(std::shared_ptr<Core::CountedItemRewardInstance> reward);

    Engine::AssetRef<Core::BaseModelFactory> _factory; ///< of a view with a RewardsArrayPresenter
    Engine::Ref<Engine::SceneObject> _parent;

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
