/*
 * Shows the rewards of a gift in two stages, each a routine that a tap can cut short. Initialize
 * makes a view and an empty stub for each reward, FlyToPlaces moves the views to the stubs, and
 * Consume brings up the counters and plays the views into them. Each stage ends in a Complete
 * method that sets the final state at once, so it serves both a routine that runs to its end and a
 * tap that stops it.
 */
#include "game/ui/quests/BaseQuestRewardsPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/ICountedItemUI.h"
#include "core/state/items/ProductPackInstance.h"
#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/quests/QuestRewardPresenter.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

// Keeps only counted items that can be received at this moment. Item and count are read during the
// call, and the new rewards are appended, so several packs can go into the same Args.
void BaseQuestRewardsPopup::Args::Add(const Core::ProductPackInstance& pack)
{
    for (const auto& reward : pack.GetRewards())
        if (const auto* counted = dynamic_cast<const Core::ICountedItemQuantity*>(reward.Get());
            counted && reward->CanBeReceived())
            Rewards.push_back(
                std::make_shared<Core::CountedItemFixedRewardInstance>(counted->GetItem(), counted->GetCount()));
}

void BaseQuestRewardsPopup::Describe(Engine::TypeBuilder<BaseQuestRewardsPopup>& type)
{
    type.Base<Popup>()
        .Field("_stubPrefab", &BaseQuestRewardsPopup::_stubPrefab)
        .Field("_rewardPresenterFactory", &BaseQuestRewardsPopup::_rewardPresenterFactory)
        .Field("_stubsParentTransform", &BaseQuestRewardsPopup::_stubsParentTransform)
        .Field("_rewardsParentTransform", &BaseQuestRewardsPopup::_rewardsParentTransform)
        .Field("_rewardFlightInterval", &BaseQuestRewardsPopup::_rewardFlightInterval)
        .Field("_popupHideDelay", &BaseQuestRewardsPopup::_popupHideDelay)
        .Field("_rewardFlyingParamName", &BaseQuestRewardsPopup::_rewardFlyingParamName)
        .Field("_continueButton", &BaseQuestRewardsPopup::_continueButton);
}

void BaseQuestRewardsPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_counters);
}

void BaseQuestRewardsPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    _rewards = std::dynamic_pointer_cast<Args>(popupArgs);
    // Arguments of another type leave the popup without rewards; CompleteConsumption checks
    // _rewards for this case too.
    if (!_rewards)
        return;
    for (const auto& reward : _rewards->Rewards)
        SpawnReward(*reward);
}

void BaseQuestRewardsPopup::SpawnReward(Core::RewardInstance& reward)
{
    const auto view = _rewardPresenterFactory->Create(reward, *_instantiator, _rewardsParentTransform.Get());
    // Leaves before either list grows, so a reward without a view takes no stub and the indices
    // still match.
    if (!view)
        return;
    view->Get<Engine::RectTransform>()->SetAnchoredPosition({});
    _presenters.push_back(view);
    _stubs.emplace_back(
        _instantiator->Instantiate(*_stubPrefab, _stubsParentTransform.Get(), Engine::Placement::KeepLocal));
}

void BaseQuestRewardsPopup::OnShown()
{
    Popup::OnShown();
    _continueButton->Clicked.Add(this, &BaseQuestRewardsPopup::OnContinueButtonPressed);
    _flight = Start(FlyToPlaces());
}

void BaseQuestRewardsPopup::Dispose()
{
    Popup::Dispose();
    _rewards.reset();
    // After CompleteFlight the views are children of the stubs, so they are disposed of before
    // their parents. The exchange empties the list first, and a second Dispose finds nothing in
    // it.
    for (const auto& object : std::exchange(_presenters, {}))
        _instantiator->DisposeGameObject(object);
    for (const auto& object : std::exchange(_stubs, {}))
        _instantiator->DisposeGameObject(object);
}

void BaseQuestRewardsPopup::OnContinueButtonPressed()
{
    // During the flight a tap lands all views, the next one starts Consume, and another finishes
    // that; once _areTaken is set, taps do nothing. The routine is stopped first so that it can't
    // reach its own Complete call as well.
    if (_flight.IsRunning()) {
        Stop(_flight);
        CompleteFlight();
    } else if (_consumption.IsRunning()) {
        Stop(_consumption);
        CompleteConsumption();
    } else if (!_areTaken)
        _consumption = Start(Consume());
}

// Out of the box

Engine::Routine BaseQuestRewardsPopup::FlyToPlaces()
{
    // With the default interval of 0.15 three views leave at about 0, 0.15 and 0.3 seconds,
    // without waiting for the one before to land.
    for (size_t i = 0; i < _presenters.size(); ++i) {
        SetFlying(*_presenters[i], true);
        _presenters[i]->Get<Core::MovementSequence>()->Move(_stubs[i]->GetTransform().GetPosition());
        co_await Engine::Seconds(_rewardFlightInterval);
    }
    co_await Engine::Until([this] { return !AreFlying(); });
    CompleteFlight();
}

void BaseQuestRewardsPopup::SetFlying(const Engine::SceneObject& reward, bool isFlying) const
{
    if (const auto animator = reward.Get<Engine::Animator>())
        animator->SetBool(_rewardFlyingParamName, isFlying);
}

bool BaseQuestRewardsPopup::AreFlying() const
{
    return std::ranges::any_of(
        _presenters, [](const auto& each) { return each->template Get<Core::MovementSequence>()->IsMoving(); });
}

void BaseQuestRewardsPopup::CompleteFlight()
{
    // Covers views that have landed, are under way or haven't left yet. The position is zeroed
    // after the change of parent, since KeepLocal would carry over the offset from the old one.
    for (size_t i = 0; i < _presenters.size(); ++i) {
        _presenters[i]->Get<Core::MovementSequence>()->Stop();
        SetFlying(*_presenters[i], false);
        _presenters[i]->SetParent(_stubs[i].Get(), Engine::Placement::KeepLocal);
        _presenters[i]->Get<Engine::RectTransform>()->SetAnchoredPosition({});
    }
}

// To the counters

std::vector<Engine::Ref<QuestRewardPresenter>> BaseQuestRewardsPopup::GetRewardPresenters() const
{
    std::vector<Engine::Ref<QuestRewardPresenter>> found;
    for (const auto& object : _presenters)
        if (const auto presenter = object->Get<QuestRewardPresenter>())
            found.push_back(presenter);
    return found;
}

BaseQuestRewardsPopup::Items BaseQuestRewardsPopup::CollectItems() const
{
    Items items;
    for (const auto& presenter : GetRewardPresenters())
        Core::ListUtils::AddUnique(items, presenter->GetItem());
    return items;
}

Engine::Routine BaseQuestRewardsPopup::Consume()
{
    OnConsuming();
    co_await ShowTargets(CollectItems());
    const auto presenters = GetRewardPresenters();
    for (const auto& presenter : presenters)
        presenter->PlayReceiveReward(FindTarget(presenter->GetItem()).Get());
    co_await Engine::Until(
        [&] { return std::ranges::none_of(presenters, [](const auto& each) { return each->IsPlaying(); }); });
    co_await Engine::Seconds(_popupHideDelay);
    CompleteConsumption();
}

Engine::Routine BaseQuestRewardsPopup::ShowTargets(Items items)
{
    const auto awaited = std::make_shared<int>(0); // outlives a routine that is skipped
    for (const auto& item : items)
        if (const auto counter = _counters->GetItemUI(*item)) {
            // Raised before Show, so a callback that comes at once brings the count back to 0 and
            // not below. Two counters give 2, then 1 and 0 as they report; with no counter the
            // wait is over immediately.
            ++*awaited;
            counter->Show([awaited] { --*awaited; });
        }
    co_await Engine::Until([awaited] { return *awaited == 0; });
}

void BaseQuestRewardsPopup::CompleteConsumption()
{
    // Set first, so a tap while the popup is closing can't start Consume again.
    _areTaken = true;
    for (const auto& presenter : GetRewardPresenters())
        presenter->SkipReceiveReward();
    for (const auto& item : CollectItems())
        if (const auto counter = _counters->GetItemUI(*item))
            counter->Hide({});
    // The handler is taken out of the args before it runs, so a second pass can't call the same
    // one again.
    if (_rewards)
        std::exchange(_rewards->RewardsTakenCallback, {})();
    _popupSystem->Hide(*this);
}

}
