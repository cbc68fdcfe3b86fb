/*
 * Splits the rewards of an offer between a main view and the list of the base class. Initialize
 * gives the first reward to the main view, hands the rest to Present and shows the plus only if
 * there is a rest.
 */
#include "game/ui/level/LevelFailureOfferPresenter.h"

#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/RewardInstance.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/LineLayoutGroup.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelFailureOfferPresenter);

void LevelFailureOfferPresenter::Describe(Engine::TypeBuilder<LevelFailureOfferPresenter>& type)
{
    type.Base<RewardsCollectionPresenter>()
        .Field("_mainRewardPresenter", &LevelFailureOfferPresenter::_mainRewardPresenter)
        .Field("_plusGraphic", &LevelFailureOfferPresenter::_plusGraphic)
        .Field("_horizontalLayoutGroup", &LevelFailureOfferPresenter::_horizontalLayoutGroup)
        .Field("_layoutPadding", &LevelFailureOfferPresenter::_layoutPadding);
}

void LevelFailureOfferPresenter::Initialize(Core::ProductPackInstance& model)
{
    const Rewards rewards = model.GetRewards();
    // front and subspan(1) below need at least one reward, so an empty pack is logged and the
    // views stay untouched.
    if (rewards.empty()) {
        Engine::Log::Error("There is nothing in " + model.GetProductPack().GetPath(), this);
        return;
    }
    _mainRewardPresenter->Initialize(*rewards.front());
    _plusGraphic->SetActive(rewards.size() > 1);
    if (rewards.size() > 1)
        _horizontalLayoutGroup->SetPadding(_layoutPadding);
    // Three rewards pass two on; a single one passes an empty span, so Present still runs.
    Present(rewards.subspan(1));
}

}
