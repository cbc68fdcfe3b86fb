#include "game/ui/quests/QuestRewardsPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/ICountedItemUI.h"
#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/quests/QuestRewardPresenter.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(QuestRewardsPopup);

void QuestRewardsPopup::Describe(Engine::TypeBuilder<QuestRewardsPopup>& type)
{
    type.Base<Popup>()
        .Field("_stubPrefab", &QuestRewardsPopup::_stubPrefab)
        .Field("_rewardPresenterFactory", &QuestRewardsPopup::_rewardPresenterFactory)
        .Field("_stubsParentTransform", &QuestRewardsPopup::_stubsParentTransform)
        .Field("_rewardsParentTransform", &QuestRewardsPopup::_rewardsParentTransform)
        .Field("_rewardFlightInterval", &QuestRewardsPopup::_rewardFlightInterval)
        .Field("_popupHideDelay", &QuestRewardsPopup::_popupHideDelay)
        .Field("_rewardFlyingParamName", &QuestRewardsPopup::_rewardFlyingParamName)
        .Field("_continueButton", &QuestRewardsPopup::_continueButton)
        .Field("_countedItemsWhithOwnFlightTarget", &QuestRewardsPopup::_countedItemsWhithOwnFlightTarget)
        .Field("_fakePlayButton", &QuestRewardsPopup::_fakePlayButton)
        .Field("_tapToContinue", &QuestRewardsPopup::_tapToContinue);
}

void QuestRewardsPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    _counters = container.Resolve<Core::ICountedItemUIContainer>();
}

void QuestRewardsPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    _rewards = std::dynamic_pointer_cast<Args>(popupArgs);
    if (!_rewards)
        return;
    for (const auto& reward : _rewards->Rewards)
        if (reward->CanBeReceived())
            SpawnReward(*reward);
}

void QuestRewardsPopup::SpawnReward(Core::RewardInstance& reward)
{
    const auto view = _rewardPresenterFactory->Create(reward, *_instantiator, _rewardsParentTransform.Get());
    if (!view)
        return;
    view->Get<Engine::RectTransform>()->SetAnchoredPosition({});
    _presenters.push_back(view);
    _stubs.emplace_back(
        _instantiator->Instantiate(*_stubPrefab, _stubsParentTransform.Get(), Engine::Placement::KeepLocal));
}

void QuestRewardsPopup::OnShown()
{
    Popup::OnShown();
    _continueButton->Clicked.Add(this, &QuestRewardsPopup::OnContinueButtonPressed);
    _flight = Start(FlyToPlaces());
    _tapToContinue->Play(Core::SimpleAnimationType::Show);
}

void QuestRewardsPopup::Dispose()
{
    Popup::Dispose();
    _rewards.reset();
    for (const auto& object : std::exchange(_presenters, {}))
        _instantiator->DisposeGameObject(object);
    for (const auto& object : std::exchange(_stubs, {}))
        _instantiator->DisposeGameObject(object);
}

void QuestRewardsPopup::OnContinueButtonPressed()
{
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

Engine::Routine QuestRewardsPopup::FlyToPlaces()
{
    for (size_t i = 0; i < _presenters.size(); ++i) {
        SetFlying(*_presenters[i], true);
        _presenters[i]->Get<Core::MovementSequence>()->Move(_stubs[i]->GetTransform().GetPosition());
        co_await Engine::Seconds(_rewardFlightInterval);
    }
    co_await Engine::Until([this] { return !AreFlying(); });
    CompleteFlight();
}

void QuestRewardsPopup::SetFlying(const Engine::SceneObject& reward, bool isFlying) const
{
    if (const auto animator = reward.Get<Engine::Animator>())
        animator->SetBool(_rewardFlyingParamName, isFlying);
}

bool QuestRewardsPopup::AreFlying() const
{
    return std::ranges::any_of(
        _presenters, [](const auto& each) { return each->template Get<Core::MovementSequence>()->IsMoving(); });
}

void QuestRewardsPopup::CompleteFlight()
{
    for (size_t i = 0; i < _presenters.size(); ++i) {
        _presenters[i]->Get<Core::MovementSequence>()->Stop();
        SetFlying(*_presenters[i], false);
        _presenters[i]->SetParent(_stubs[i].Get(), Engine::Placement::KeepLocal);
        _presenters[i]->Get<Engine::RectTransform>()->SetAnchoredPosition({});
    }
}

// To the counters

std::vector<Engine::Ref<QuestRewardPresenter>> QuestRewardsPopup::GetRewardPresenters() const
{
    std::vector<Engine::Ref<QuestRewardPresenter>> found;
    for (const auto& object : _presenters)
        if (const auto presenter = object->Get<QuestRewardPresenter>())
            found.push_back(presenter);
    return found;
}

QuestRewardsPopup::Items QuestRewardsPopup::CollectItems() const
{
    Items items;
    for (const auto& presenter : GetRewardPresenters())
        Core::ListUtils::AddUnique(items, presenter->GetItem());
    return items;
}

bool QuestRewardsPopup::HasOwnTarget(const Engine::AssetRef<Core::CountedItem>& item) const
{
    return std::ranges::find(_countedItemsWhithOwnFlightTarget, item) != _countedItemsWhithOwnFlightTarget.end();
}

Engine::Routine QuestRewardsPopup::Consume()
{
    _tapToContinue->Play(Core::SimpleAnimationType::Hide);
    co_await ShowCounters(CollectItems());
    const auto presenters = GetRewardPresenters();
    for (const auto& presenter : presenters)
        presenter->PlayReceiveReward(HasOwnTarget(presenter->GetItem()) ? nullptr : &_fakePlayButton->GetTransform());
    co_await Engine::Until(
        [&] { return std::ranges::none_of(presenters, [](const auto& each) { return each->IsPlaying(); }); });
    co_await Engine::Seconds(_popupHideDelay);
    CompleteConsumption();
}

Engine::Routine QuestRewardsPopup::ShowCounters(Items items)
{
    const auto awaited = std::make_shared<int>(0); // outlives a routine that is skipped
    for (const auto& item : items)
        if (!HasOwnTarget(item))
            _fakePlayButton->Play(Core::SimpleAnimationType::Show);
        else if (const auto counter = _counters->GetItemUI(*item)) {
            ++*awaited;
            counter->Show([awaited] { --*awaited; });
        }
    co_await Engine::Until([awaited] { return *awaited == 0; });
    co_await Engine::Until([this] { return !_fakePlayButton->IsPlaying(); });
}

void QuestRewardsPopup::CompleteConsumption()
{
    _areTaken = true;
    for (const auto& presenter : GetRewardPresenters())
        presenter->SkipReceiveReward();
    for (const auto& item : CollectItems())
        if (const auto counter = _counters->GetItemUI(*item))
            counter->Hide({});
    if (_rewards)
        std::exchange(_rewards->RewardsTakenCallback, {})();
    _popupSystem->Hide(*this);
}

}
