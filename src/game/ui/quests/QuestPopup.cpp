/*
 * Fills a popup with quest entries, an optional video offer and gifts set along a bar. Initialize
 * chooses what is there at the start, and the routines PresentCompleted and PresentNew bring in or
 * take out the rest while the popup is open. Quest entries pass through SelectNewQuests, which
 * compares with _questItems, so a quest that already has an entry gets no second one. _questItems,
 * _questRewardsItems and _questRewardVideoItem hold what Dispose must give back, so whatever
 * leaves the popup earlier has to leave these members too.
 */
#include "game/ui/quests/QuestPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "core/state/variables/HandedGameMode.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"
#include "game/progression/chapters/ProgressionEpisodeData.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/services/adverts/AdsManager.h"
#include "game/ui/quests/QuestItem.h"
#include "game/ui/quests/QuestItemsPrefabsFactory.h"
#include "game/ui/quests/QuestRewardVideoItem.h"
#include "game/ui/quests/QuestRewardsItem.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(QuestPopup);

void QuestPopup::Describe(Engine::TypeBuilder<QuestPopup>& type)
{
    type.Base<Popup>()
        .Field("_questModeHandleVariable", &QuestPopup::_questModeHandleVariable)
        .Field("_prefabsFactory", &QuestPopup::_prefabsFactory)
        .Field("_itemsParent", &QuestPopup::_itemsParent)
        .Field("_rewardsParent", &QuestPopup::_rewardsParent)
        .Field("_rewardsFactory", &QuestPopup::_rewardsFactory)
        .Field("_questGroupProgressValueAsset", &QuestPopup::_questGroupProgressValueAsset)
        .Field("_questSpawnAudioSystemPlayer", &QuestPopup::_questSpawnAudioSystemPlayer)
        .Field("_itemPresentDelay", &QuestPopup::_itemPresentDelay)
        .Field("_starPresentationDelay", &QuestPopup::_starPresentationDelay)
        .Field("_itemCompletedDelay", &QuestPopup::_itemCompletedDelay)
        .Field("_questRewardVideoItemPrefab", &QuestPopup::_questRewardVideoItemPrefab)
        .Field("_rewardedPlacementName", &QuestPopup::_rewardedPlacementName)
        .Field("_minQuestAssetForRewardVideoLaunch", &QuestPopup::_minQuestAssetForRewardVideoLaunch);
}

void QuestPopup::InjectDependencies(Core::DependencyContainer& container)
{
    // _dataVariablesManager and _instantiator, used all through this class, are inherited and not
    // resolved here, so the base call must stay.
    Popup::InjectDependencies(container);
    container.Resolve(_questManager, _progressionManager, _adsManager);
}

void QuestPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    using enum Quest::QuestState;
    Popup::Initialize(popupArgs);
    // FinishItem writes through this reference, so it has to be set before a presentation starts.
    _questGroupProgress = _dataVariablesManager->GetVariableShared<float>(_questGroupProgressValueAsset);
    // Comes before SpawnRewards, which reads the progress data to choose the gifts.
    _questManager->CalculateQuestGroupProgression();
    const auto args = std::dynamic_pointer_cast<QuestPopupArgs>(popupArgs);
    // The cast is empty both for no arguments and for arguments of another type, and either gives
    // the full list. With QuestPopupArgs and the flag unset, no quest is listed here and the
    // presentations fill the list.
    if (!args) {
        SpawnItems({ Available, Active, Completed });
        SpawnVideoItem();
    } else if (args->IsProgressPresentation)
        SpawnItems({ Active, Completed });
    SpawnRewards();
}

/// The activity that the player comes from is over now.
void QuestPopup::OnShown()
{
    Popup::OnShown();
    Core::HandedGameMode::End(
        *_dataVariablesManager->GetVariableShared<Core::DataVariableObjectAsset::Value>(_questModeHandleVariable));
}

void QuestPopup::Dispose()
{
    Popup::Dispose();
    // The exchange empties the member before the first entry is disposed, so the list never holds
    // entries that are already gone. The loop runs over the old content.
    for (const auto& item : std::exchange(_questItems, {}))
        DisposeItem(*item);
    for (const auto& reward : std::exchange(_questRewardsItems, {}))
        DisposeItem(*reward);
    if (_questRewardVideoItem)
        DisposeItem(*std::exchange(_questRewardVideoItem, {}));
}

// Quests

std::vector<Engine::Ref<Quest>> QuestPopup::SelectNewQuests(std::initializer_list<Quest::QuestState> states) const
{
    // Works on its own vector, so erasing does not touch the manager's quests. If the manager
    // returns A, B and C and the list has an entry for B, A and C remain.
    auto quests = _questManager->SelectQuests(states);
    std::erase_if(quests, [this](const auto& quest) {
        return std::ranges::any_of(_questItems, [&](const auto& item) { return item->GetQuest() == quest; });
    });
    return quests;
}

void QuestPopup::SpawnItems(std::initializer_list<Quest::QuestState> states)
{
    for (const auto& quest : SelectNewQuests(states))
        SpawnItem(*quest);
}

QuestItem& QuestPopup::SpawnItem(Quest& quest)
{
    const auto& prefab = _prefabsFactory->GetPrefab(*quest.GetAsset());
    auto& object = _instantiator->Instantiate(prefab, _itemsParent.Get(), Engine::Placement::KeepLocal);
    // Each new entry goes to the front: spawning A, B, C leaves them as C, B, A under the parent,
    // while _questItems keeps the order A, B, C. It also puts quests spawned later ahead of the
    // video item.
    object.SetSiblingIndex(0);
    object.SetName(prefab.GetName() + "_" + quest.GetAsset()->GetDisplayName());
    const auto item = object.Get<QuestItem>();
    _questItems.push_back(item);
    item->Initialize(quest);
    return *item;
}

// Disposes the whole object that the component sits on. It leaves the lists alone, so the caller
// has to drop its own reference.
void QuestPopup::DisposeItem(Engine::Component& item) { _instantiator->DisposeGameObject(item.GetObject()); }

Engine::Routine QuestPopup::PresentNew()
{
    // The selection is made once, at the start: a quest that becomes available during the
    // animations waits for another call. The delay follows the last entry too, so three quests
    // take three animations and, at the default 0.3, 0.9 seconds of pauses.
    for (const auto& quest : SelectNewQuests({ Quest::QuestState::Available })) {
        const Engine::Ref item = SpawnItem(*quest);
        if (_questSpawnAudioSystemPlayer)
            _questSpawnAudioSystemPlayer->Play();
        co_await item->PresentAnimation();
        co_await Engine::Seconds(_itemPresentDelay);
    }
}

Engine::Routine QuestPopup::PresentCompleted()
{
    SpawnItems({ Quest::QuestState::Active, Quest::QuestState::Completed });
    SpawnVideoItem();
    co_await Engine::Seconds(_starPresentationDelay);
    // Runs over a copy, because FinishItem erases from _questItems and would invalidate the
    // iterators of a loop over the member. The state is read when an entry's turn comes, after the
    // earlier ones have left.
    for (const auto& item : std::vector(_questItems))
        if (item->GetQuest()->GetState() == Quest::QuestState::Completed)
            co_await FinishItem(item);
}

Engine::Routine QuestPopup::FinishItem(Engine::Ref<QuestItem> item)
{
    // The delta is a fraction and the shared value a percentage: at 50, a delta of 0.25 gives 75.
    // A quest with no weight leaves without moving the value. The change is made before the hiding
    // starts, so both are seen together.
    if (item->GetQuest()->GetAsset()->GetWeight() > 0)
        _questGroupProgress->SetValue(
            _questGroupProgress->GetValue() + _questManager->GetProgressData().CurrentPercentDelta * 100);
    co_await item->HideAnimation();
    // The parameter is the routine's own reference, so the entry can still be reached for disposal
    // after the list has let go of it.
    std::erase(_questItems, item);
    DisposeItem(*item);
    co_await Engine::Seconds(_itemCompletedDelay);
}

// Gifts

void QuestPopup::SpawnVideoItem()
{
    // Brings the item in line with the present state in both directions, so repeated calls are
    // harmless: an offer that still holds keeps its item, and one that has lapsed loses it.
    const bool isOffered = IsVideoOffered();
    if (isOffered && !_questRewardVideoItem)
        _questRewardVideoItem =
            _instantiator->Instantiate(_questRewardVideoItemPrefab, _itemsParent.Get(), Engine::Placement::KeepLocal);
    else if (!isOffered && _questRewardVideoItem)
        DisposeItem(*std::exchange(_questRewardVideoItem, {}));
}

bool QuestPopup::IsVideoOffered() const
{
    // The quest may be missing, which counts as no offer. It must be Finished; Completed, the
    // state in which PresentCompleted still finds it, is not enough.
    const auto first = _questManager->GetQuest(_minQuestAssetForRewardVideoLaunch);
    return _adsManager->IsRewardedAvailable(_rewardedPlacementName) && first &&
        first->GetState() == Quest::QuestState::Finished &&
        _progressionManager->GetCurrentEpisodeData()->IsFreeGemsAdsEnabled() &&
        _questManager->HasActiveOrPendingQuests();
}

void QuestPopup::SpawnRewards()
{
    const auto rewards = _questManager->GetCurrentRewardsData();
    if (rewards.empty())
        return;
    // Content writes thresholds in hundredths: what is due must not be lost to a rounding error.
    const float next = _questManager->GetProgressData().NextPercentProgress - 0.001f;
    // With NextPercentProgress at 0.5 the limit is 0.499: a gift at 0.25 is left out as already
    // passed, those at 0.5 and 1 are spawned.
    for (const auto& reward : rewards)
        if (reward.ProgressPercent >= next)
            SpawnReward(reward);
}

void QuestPopup::SpawnReward(const QuestManager::QuestCountRewardItem& reward)
{
    const auto object = _rewardsFactory->Create(*reward.ProductPack, *_instantiator, _rewardsParent.Get());
    const auto place = object->Get<Engine::RectTransform>();
    // Equal anchors pin the gift to one point of the bar: 0.25 stands a quarter of the way along,
    // at half the height, and follows when the bar is resized.
    place->SetAnchorMin({ reward.ProgressPercent, 0.5f });
    place->SetAnchorMax({ reward.ProgressPercent, 0.5f });
    // Clears the offset that the prefab brings, so that the gift sits right on its anchor.
    place->SetAnchoredPosition({});
    _questRewardsItems.push_back(object->Get<QuestRewardsItem>());
}

Engine::Ref<QuestRewardsItem> QuestPopup::DisconnectFirstReward()
{
    if (_questRewardsItems.empty())
        return {};
    // The front is the nearest gift only as long as the rewards data comes in rising order, since
    // SpawnRewards keeps that order.
    const auto reward = _questRewardsItems.front();
    _questRewardsItems.erase(_questRewardsItems.begin());
    // Together with the erasure above, this takes the gift out of the popup's care: Dispose no
    // longer reaches it, and the caller has to see to its end.
    _instantiator->RemoveFromContext(reward->GetObject());
    return reward;
}

}
