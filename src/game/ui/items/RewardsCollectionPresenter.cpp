/*
 * Fills a parent object with views of chosen rewards. Present throws away the views of the
 * previous call, then goes through the rewards in order and asks the factory for a view of each
 * one that is selected and can be received.
 */
#include "game/ui/items/RewardsCollectionPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/RewardInstance.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(RewardsCollectionPresenter);

void RewardsCollectionPresenter::Describe(Engine::TypeBuilder<RewardsCollectionPresenter>& type)
{
    type.Field("_rewardPresenterFactory", &RewardsCollectionPresenter::_rewardPresenterFactory)
        .Field("_parentTransform", &RewardsCollectionPresenter::_parentTransform)
        .Field("_selectionType", &RewardsCollectionPresenter::_selectionType)
        .Field("_indexes", &RewardsCollectionPresenter::_indexes)
        .Field("_range", &RewardsCollectionPresenter::_range);
}

void RewardsCollectionPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void RewardsCollectionPresenter::Present(Rewards rewards)
{
    // The list is emptied as the loop takes it over, so a repeated Present starts from nothing and
    // disposes of no view twice.
    for (const auto& view : std::exchange(_presenters, {}))
        _instantiator->DisposeGameObject(view);
    // Positions are those in the full list. A selected reward that can't be received leaves no
    // view, and no later one takes its place.
    for (int i = 0; i < int(rewards.size()); ++i)
        if (IsSelected(i) && rewards[i]->CanBeReceived())
            if (const auto view = _rewardPresenterFactory->Create(*rewards[i], *_instantiator, _parentTransform.Get()))
                _presenters.push_back(view);
}

bool RewardsCollectionPresenter::IsSelected(int index) const
{
    switch (_selectionType) {
    case SelectionType::All:
        return true;
    case SelectionType::Indexes:
        return std::ranges::find(_indexes, index) != _indexes.end();
    case SelectionType::Range:
        // The second number is a length, not an end: with 2 and 3 the indexes 2, 3 and 4 are
        // shown.
        return index >= _range.X && index < _range.X + _range.Y;
    }
    // Reached only if the field holds a number outside the enum. Nothing is shown then.
    return false;
}

}
