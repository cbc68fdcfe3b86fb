#include "game/ui/items/RewardsCollectionPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/RewardInstance.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(RewardsCollectionPresenter);

void RewardsCollectionPresenter::Describe(Engine::TypeBuilder<RewardsCollectionPresenter>& type)
{
    type.Field("_rewardPresenterFactory", &RewardsCollectionPresenter::_rewardPresenterFactory)
        .Field("_parentTransform", &RewardsCollectionPresenter::_parentTransform);
}

void RewardsCollectionPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _instantiator = container.Resolve<Core::Instantiator>();
}

void RewardsCollectionPresenter::Initialize(Core::ProductPackInstance& model)
{
    for (const auto& view : std::exchange(_presenters, {}))
        _instantiator->DisposeGameObject(view);
    for (const auto& reward : model.GetRewards())
        if (const auto view = _rewardPresenterFactory->Create(*reward, *_instantiator, _parentTransform.Get()))
            _presenters.push_back(view);
}

}
