/*
 * Runs the presentation of quest progress as one chain of routines: completed quests first, with
 * their rewards, then the available ones, then a wait until the quest popup is closed. The quest
 * states record how far it got. A quest moves from Completed to Finished, or from Available to
 * Active, only after its part has been shown, so a part that breaks off early is selected again on
 * the next run. The routines share _questPopup, which OpenQuestPopup sets and which becomes empty
 * when the popup is gone.
 */
#include "game/ui/quests/ActivityActionPresentQuestsProgress.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/services/notifications/SoftNotificationsManager.h"
#include "game/ui/quests/QuestPopup.h"
#include "game/ui/quests/QuestRewardsItem.h"
#include "game/ui/quests/QuestRewardsPopup.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPresentQuestsProgress);

void ActivityActionPresentQuestsProgress::Describe(Engine::TypeBuilder<ActivityActionPresentQuestsProgress>& type)
{
    type.Field("questPopupScene", &ActivityActionPresentQuestsProgress::_questPopupScene)
        .Field("rewardsPopupScene", &ActivityActionPresentQuestsProgress::_rewardsPopupScene)
        .Field("rewardFlyToId", &ActivityActionPresentQuestsProgress::_rewardFlyToId)
        .Field("rewardDestinationId", &ActivityActionPresentQuestsProgress::_rewardDestinationId)
        .Field("softNotificationTrigger", &ActivityActionPresentQuestsProgress::_softNotificationTrigger);
}

void ActivityActionPresentQuestsProgress::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popupSystem, _questManager, _productPacks, _transformLookupSystem, _instantiator,
        _inputLockSystem, _softNotifications);
}

Engine::Routine ActivityActionPresentQuestsProgress::Present()
{
    if (const auto completed = _questManager->SelectQuests({ Quest::QuestState::Completed }); !completed.empty())
        co_await PresentCompleted(completed);
    // Selected only now, after the completed part is over. If that part closed the quest popup for
    // a reward, PresentAvailable opens it anew; otherwise it goes on with the open one.
    if (const auto available = _questManager->SelectQuests({ Quest::QuestState::Available }); !available.empty())
        co_await PresentAvailable(available);
    // Passes at once when no popup was opened, as when there was nothing to present.
    co_await Engine::Until([this] { return !_questPopup || _questPopup->IsHidden(); });
}

Engine::Routine ActivityActionPresentQuestsProgress::PresentCompleted(Quests completed)
{
    auto lock = _inputLockSystem->LockTargets();
    co_await OpenQuestPopup();
    if (!_questPopup)
        co_return;
    co_await Engine::Finished(_questPopup->PresentCompletedQuestItems());
    lock.Release();
    // The popup may have gone during the presentation. The quests then stay Completed, and nothing
    // is given.
    if (!_questPopup)
        co_return;

    // With rewards, the quests are finished when the player takes them. Without any, no rewards
    // popup would do it, so it happens here.
    if (const auto packs = _questManager->GetRewardsFor(completed); !packs.empty())
        co_await PresentReward(packs, completed);
    else
        for (const auto& quest : completed)
            quest->SetState(Quest::QuestState::Finished);
}

Engine::Routine ActivityActionPresentQuestsProgress::PresentAvailable(Quests available)
{
    auto lock = _inputLockSystem->LockTargets();
    co_await OpenQuestPopup();
    if (!_questPopup)
        co_return;
    co_await Engine::Finished(_questPopup->PresentNewQuestItems());
    lock.Release();
    for (const auto& quest : available)
        quest->SetState(Quest::QuestState::Active);
}

/// One that is open already will do; one that is closing must be gone first. Leaves none when it can't be shown.
Engine::Routine ActivityActionPresentQuestsProgress::OpenQuestPopup()
{
    const auto isUsable = [](const Engine::Ref<Core::Popup>& popup) { return popup->IsShowing() || popup->IsShown(); };
    // Three cases: a popup that exists must be showing or shown, so one that is hiding keeps this
    // waiting until it is gone; one that is requested but doesn't exist yet is waited for; with
    // neither, the way is free to open one.
    co_await Engine::Until([&] {
        const auto popup = _popupSystem->GetPopup(_questPopupScene);
        return popup ? isUsable(popup) : !_popupSystem->IsShowingPopup(_questPopupScene);
    });
    if (!_popupSystem->GetPopup(_questPopupScene)) {
        const auto args = std::make_shared<QuestPopup::QuestPopupArgs>();
        // Reaches only a popup that is opened here; one that was open already keeps the arguments
        // it came with.
        args->IsProgressPresentation = true;
        co_await _popupSystem->ShowPopupWaitUntilShown(_questPopupScene, args);
    }
    // A null pointer stays null through the cast, and a popup of another type gives null too, so
    // the callers need to check only _questPopup.
    _questPopup = dynamic_cast<QuestPopup*>(_popupSystem->GetPopup(_questPopupScene).Get());
}

// The gift

Engine::Routine ActivityActionPresentQuestsProgress::PresentReward(Packs packs, Quests completed)
{
    // Held until this routine ends, thus across the change from the quest popup to the rewards
    // popup.
    const auto tint = _popupSystem->KeepTint();
    auto lock = _inputLockSystem->LockTargets();
    // Without a gift to fly, the quest popup has to be hidden completely before the rewards come;
    // with one, SendGift starts hiding it while the gift is on its way.
    const auto gift = _questPopup->DisconnectFirstReward();
    if (gift)
        co_await SendGift(gift);
    else
        co_await _popupSystem->HideAndWaitUntilHidden(_questPopupScene);
    lock.Release();
    co_await ShowRewards(packs, completed, gift);
}

Engine::Routine ActivityActionPresentQuestsProgress::SendGift(Engine::Ref<QuestRewardsItem> gift)
{
    co_await gift->PlayPing();
    // Done before the popup hides, so that the gift already hangs under its new place when the
    // popup goes.
    PutTo(*gift, _rewardFlyToId);
    _questPopup->Hide();
    co_await gift->Flight(_transformLookupSystem->FindTransform(_rewardFlyToId)->GetPosition());
    gift->PlayOpen();
}

Engine::Routine ActivityActionPresentQuestsProgress::ShowRewards(
    Packs packs, Quests completed, Engine::Ref<QuestRewardsItem> gift)
{
    const auto args = std::make_shared<QuestRewardsPopup::Args>();
    for (const auto& pack : packs)
        args->Add(*_productPacks->GetInstance(pack));
    // Runs when the rewards are taken, not when the popup opens, so it captures the packs, quests
    // and gift by value. Until then the quests stay Completed, and the next run offers the same
    // rewards again.
    args->RewardsTakenCallback = Engine::Handler<>(*this, [this, packs, completed, gift] {
        for (const auto& quest : completed)
            quest->SetState(Quest::QuestState::Finished);
        Give(packs);
        if (gift)
            _instantiator->DisposeGameObject(gift->GetObject());
    });
    co_await _popupSystem->ShowPopupWaitUntilShown(_rewardsPopupScene, args);
    // Only once the rewards popup is shown, since the destination may be a place that comes with
    // it; when the place isn't found, PutTo leaves the gift where it is.
    if (gift)
        PutTo(*gift, _rewardDestinationId);
    // Also passes at once if the popup couldn't be shown.
    co_await Engine::Until([this] { return !_popupSystem->IsShowingPopup(_rewardsPopupScene); });
    if (_softNotificationTrigger)
        co_await _softNotifications->RequestAuthorization(_softNotificationTrigger);
}

void ActivityActionPresentQuestsProgress::Give(const Packs& packs)
{
    for (const auto& pack : packs) {
        const auto instance = _productPacks->GetInstance(pack);
        instance->GiveForFree();
        instance->ShowCounts();
    }
}

void ActivityActionPresentQuestsProgress::PutTo(
    QuestRewardsItem& gift, const Engine::AssetRef<Core::TransformLookupId>& place) const
{
    if (const auto parent = _transformLookupSystem->FindTransform(place))
        gift.GetObject().SetParent(&parent->GetObject());
}

}
