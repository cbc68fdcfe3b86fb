#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/ProductPackInstance.h"

namespace Morvane::Game {

/// Lays out a view for each reward of a pack.
class RewardsCollectionPresenter final : public Core::BaseBehaviour,
                                         public Core::IInjectable,
                                         public Core::IPresenter<Core::ProductPackInstance> {
public:
    static void Describe(Engine::TypeBuilder<RewardsCollectionPresenter>& type);

    void Initialize(Core::ProductPackInstance& model) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<Core::BaseModelFactory> _rewardPresenterFactory;
    Engine::Ref<Engine::SceneObject> _parentTransform;

    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Engine::Ref<Engine::SceneObject>> _presenters;
};

}
