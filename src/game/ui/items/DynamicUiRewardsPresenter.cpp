/*
 * Flies a reward to its counter in a coroutine: it creates a view, lets the RewardsArrayPresenter
 * in it present the reward, waits until that is complete and disposes the view. The update of the
 * counter hangs on a token in the coroutine, so it follows the end of the routine and not a
 * certain line.
 */
#include "game/ui/items/DynamicUiRewardsPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Token.h"
#include "core/state/items/CountedItemInstance.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/items/RewardsArrayPresenter.h"

namespace Morvane::Game {

REGISTER_TYPE(DynamicUiRewardsPresenter);

void DynamicUiRewardsPresenter::Describe(Engine::TypeBuilder<DynamicUiRewardsPresenter>& type)
{
    type.Field("_factory", &DynamicUiRewardsPresenter::_factory).Field("_parent", &DynamicUiRewardsPresenter::_parent);
}

void DynamicUiRewardsPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

Engine::Routine DynamicUiRewardsPresenter::Show(std::shared_ptr<Core::CountedItemRewardInstance> reward)
{
    // Also when the player leaves while it flies.
    const Core::Token counting([item = Engine::Ref(reward->GetItemInstance())] {
        if (item)
            item->ShowCount();
    });
    const auto view = _factory->Create(*reward, *_instantiator, _parent.Get());
    view->Get<Engine::RectTransform>()->SetAnchoredPosition({});
    const auto flight = view->Get<RewardsArrayPresenter>();
    bool hasArrived = false;
    // The completion handler writes to a local by reference, which works across the wait because
    // the local lives in the coroutine's frame.
    flight->Present({ .Reward = reward,
        .OnComplete = [&] { hasArrived = true; },
        .Position = flight->GetTransform().GetPosition().Flat() });
    co_await Engine::Until([&] { return hasArrived; });
    // ShowCount comes after this, when the token is destroyed.
    _instantiator->DisposeGameObject(view);
}

}
