/*
 * Builds the list of quests from the save and the quest container, and drives their states from
 * events. A changed episode makes its quests Available, and a finished activity makes the selected
 * one Completed and takes its price; the step to Finished is made by others through SetState. The
 * queries for screens and rewards all go through the current episode's group, so they come back
 * empty without one. Progress is counted anew from the quest states, while the shared variable
 * holds the last published percentage.
 */
#include "game/progression/quests/QuestManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/KeySynchronizationFactory.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/synchronizers/AssetSynchronizer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace Morvane::Game {

REGISTER_TYPE(QuestManager);

namespace {

    /// Ties go to the even neighbour, as in the fractions that designers write.
    float RoundToHundredths(float value) { return float(std::nearbyint(double(value) * 100) / 100); }

    /// Others don't count for the progress of their group.
    bool HasWeight(const Engine::Ref<Quest>& quest) { return quest->GetAsset()->GetWeight() > 0; }

}

void QuestManager::QuestCountRewardItem::Describe(Engine::TypeBuilder<QuestCountRewardItem>& type)
{
    type.Field("ProgressPercent", &QuestCountRewardItem::ProgressPercent)
        .Field("ProductPack", &QuestCountRewardItem::ProductPack);
}

void QuestManager::QuestGroupRewardsMap::Describe(Engine::TypeBuilder<QuestGroupRewardsMap>& type)
{
    type.Field("QuestGroup", &QuestGroupRewardsMap::QuestGroup)
        .Field("QuestCountRewards", &QuestGroupRewardsMap::QuestCountRewards);
}

void QuestManager::Describe(Engine::TypeBuilder<QuestManager>& type)
{
    type.Field("_questsContainer", &QuestManager::_questsContainer)
        .Field("_questActivityCompletedEventAsset", &QuestManager::_questActivityCompletedEventAsset)
        .Field("_questsLoadedEventAsset", &QuestManager::_questsLoadedEventAsset)
        .Field("_questsActivatedEventAsset", &QuestManager::_questsActivatedEventAsset)
        .Field("_selectedQuestAsset", &QuestManager::_selectedQuestAsset)
        .Field("_questGroupProgressValueAsset", &QuestManager::_questGroupProgressValueAsset)
        .Field("_progressionStateChangedEventAsset", &QuestManager::_progressionStateChangedEventAsset)
        .Field("_rewardThreshold", &QuestManager::_rewardThreshold)
        .Field("_questGroupRewardsMap", &QuestManager::_questGroupRewardsMap);
}

void QuestManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup, _dataVariablesManager, _prices, _progressionManager, _instantiator);
}

void QuestManager::Init()
{
    _saveGroup->RegisterSynchronizable("QuestManager", *this);
    _saveGroup->Loaded.Add(this, &QuestManager::OnSaveGroupLoaded);
    _episodeChanged = _dataVariablesManager->GetEventShared(_progressionStateChangedEventAsset);
    _episodeChanged->Add(this, &QuestManager::ActivateQuests);
    _questActivityCompleted = _dataVariablesManager->GetEventShared(_questActivityCompletedEventAsset);
    _questActivityCompleted->Add(this, &QuestManager::OnQuestActivityCompleted);
    // Sync and CalculateQuestGroupProgression use it without a check, so it must be fetched before
    // either runs.
    _questGroupProgress = _dataVariablesManager->GetVariableShared<float>(_questGroupProgressValueAsset);
}

void QuestManager::Dispose() { _quests.clear(); }

// Saves

void QuestManager::Sync(Core::State& state)
{
    // Quests are keyed by the guid of their asset. For a key in the save, the second function
    // finds the asset and builds its quest.
    Core::KeySynchronizationFactory<Quest> byAsset([](const Quest& quest) { return quest.GetAsset()->GetGuid(); },
        [this](const std::string& guid) {
            return MakeQuest(Core::AssetSynchronizer<QuestAsset>::Find(*_questsContainer, guid));
        });
    state.Sync("Quests", _quests, byAsset);
    // The number lives in a shared variable, so it passes through a local: read, synced with 0 as
    // the default, and written back.
    float progress = _questGroupProgress->GetValue();
    state.Sync("QuestGroupProgress", progress, 0.f);
    _questGroupProgress->SetValue(progress);
}

void QuestManager::OnSaveGroupLoaded()
{
    // The list is to be filled up once, so later loads no longer come here.
    _saveGroup->Loaded.Remove(this, &QuestManager::OnSaveGroupLoaded);
    // Adds what the save did not know. With five assets and three saved quests, two new ones start
    // as NotActive; the check keeps a saved quest from getting a double.
    for (const auto& asset : *_questsContainer)
        if (!GetQuest(asset))
            _quests.push_back(MakeQuest(asset));
    // Raised last, so that listeners find the list complete.
    _dataVariablesManager->GetEventShared(_questsLoadedEventAsset)->Raise();
}

std::shared_ptr<Quest> QuestManager::MakeQuest(const Engine::AssetRef<QuestAsset>& asset) const
{
    return _instantiator->InstantiateObject<Quest>(asset);
}

// From new to done

void QuestManager::ActivateQuests()
{
    // SetState goes upwards only, so a quest that is already Active or further keeps its state
    // when the episode event comes again.
    for (const auto& asset : _progressionManager->GetCurrentEpisodeData()->GetQuestsToActivate())
        if (const auto quest = GetQuest(asset))
            quest->SetState(Quest::QuestState::Available);
        else
            Engine::Log::Error("The quest " + asset->GetPath() + " stands in no list of quests", this);
    // A new episode can bring another group. The percentage is renewed first, so that listeners of
    // the activation event read the right one.
    CalculateQuestGroupProgression();
    _dataVariablesManager->GetEventShared(_questsActivatedEventAsset)->Raise();
}

void QuestManager::OnQuestActivityCompleted()
{
    const auto& asset =
        _dataVariablesManager->GetVariableShared<Engine::AssetRef<QuestAsset>>(_selectedQuestAsset)->GetValue();
    const auto quest = GetQuest(asset);
    // Lets a quest through once: a second completion event finds it Completed, no longer open, and
    // takes no second payment.
    if (!quest || !quest->IsOpen())
        return;
    quest->SetState(Quest::QuestState::Completed);
    if (asset->GetPrice())
        Pay(asset->GetPrice());
}

void QuestManager::Pay(const Engine::AssetRef<Core::Price>& price)
{
    const auto instance = _prices->GetInstance(price);
    // Too little money does not stop anything here: the quest is already Completed, so the
    // shortage is logged and Pay is still called.
    if (!instance->CanBePayed())
        Engine::Log::Warning("The quest was done for nothing: there is too little left to pay for it", this);
    instance->Pay();
    // The screen has let the price fly away already.
    instance->GetItemInstance().ShowCount();
}

// What is to be seen now

Engine::Ref<Quest> QuestManager::GetQuest(const Engine::AssetRef<QuestAsset>& asset) const
{
    // Compares assets, of which each has one quest. An asset outside the list gives null, which
    // callers have to check.
    const auto found = std::ranges::find(_quests, asset, [](const auto& quest) { return quest->GetAsset(); });
    return found == _quests.end() ? nullptr : found->get();
}

Engine::AssetRef<QuestGroup> QuestManager::GetActualGroup() const
{
    const auto episode = _progressionManager->GetCurrentEpisodeData();
    return episode ? episode->GetActualQuestGroup() : nullptr;
}

std::vector<Engine::Ref<Quest>> QuestManager::SelectQuests(std::initializer_list<Quest::QuestState> states) const
{
    std::vector<Engine::Ref<Quest>> selected;
    const auto group = GetActualGroup();
    if (!group)
        return selected;
    for (const auto& quest : _quests)
        if (quest->GetAsset()->GetQuestGroup() == group && std::ranges::count(states, quest->GetState()) > 0)
            selected.emplace_back(quest.get());
    // A group was found above, so there is an episode to ask.
    const auto& inOrder = _progressionManager->GetCurrentEpisodeData()->GetQuestsToActivate();
    // Sorts by the position at which the episode names each quest. If it names B, A and the
    // selection is A, B, C, the positions are 1, 0 and the end, which gives B, A, C. Unnamed
    // quests share the end position and, the sort being stable, keep their order.
    std::ranges::stable_sort(
        selected, {}, [&](const auto& quest) { return std::ranges::find(inOrder, quest->GetAsset()); });
    return selected;
}

bool QuestManager::HasActiveOrPendingQuests() const
{
    using enum Quest::QuestState;
    // Completed counts here but not in IsExecutionFinished. With one quest Completed and the rest
    // Finished, both methods return true: nothing is left to play, but something still waits to be
    // finished.
    return !SelectQuests({ Available, Active, Completed }).empty();
}

bool QuestManager::IsExecutionFinished() const
{
    using enum Quest::QuestState;
    return SelectQuests({ Available, Active }).empty();
}

// Progress

std::vector<Engine::Ref<Quest>> QuestManager::GetWeightedQuests() const
{
    using enum Quest::QuestState;
    // Names all the states, so this is the whole group, including quests that are not yet
    // available.
    auto quests = SelectQuests({ NotActive, Available, Active, Completed, Finished });
    std::erase_if(quests, std::not_fn(HasWeight));
    return quests;
}

void QuestManager::CalculateQuestGroupProgression()
{
    const auto [finished, delta, next] = GetProgressData();
    // Uses the unrounded share: one of three quests gives about 33.33, while rewards are compared
    // with 0.33.
    _questGroupProgress->SetValue(float(finished) * delta * 100);
}

QuestManager::CalculationProgressData QuestManager::GetProgressData() const
{
    const auto quests = GetWeightedQuests();
    const auto finished = std::ranges::count_if(quests, [](const auto& quest) { return quest->IsFinished(); });
    // The weight decides whether a quest counts, not how much: each of four counts 0.25. An empty
    // group gives 0 instead of a division by zero.
    const float delta = quests.empty() ? 0 : 1 / float(quests.size());
    // With one of three finished, the next step is 0.6667, rounded to 0.67. With four of four
    // finished it passes 1 and gives 1.25.
    return { int(finished), delta, RoundToHundredths(delta + delta * float(finished)) };
}

std::span<const QuestManager::QuestCountRewardItem> QuestManager::GetCurrentRewardsData() const
{
    const auto group = GetActualGroup();
    const auto found = std::ranges::find(_questGroupRewardsMap, group, &QuestGroupRewardsMap::QuestGroup);
    // The group is checked too, because a null one would match an entry whose group was left
    // empty.
    if (!group || found == _questGroupRewardsMap.end())
        return {};
    // A view into _questGroupRewardsMap, valid as long as that list is not changed.
    return found->QuestCountRewards;
}

std::vector<Engine::AssetRef<Core::ProductPack>> QuestManager::GetRewardsFor(
    const std::vector<Engine::Ref<Quest>>& completed) const
{
    const auto count = std::ranges::count_if(completed, HasWeight);
    std::vector<Engine::AssetRef<Core::ProductPack>> rewards;
    // The given quests are added on top of the finished ones, so ask before they are set to
    // Finished; afterwards they would count twice.
    const auto [finished, delta, next] = GetProgressData();
    for (int quest = 1; quest <= count; ++quest) {
        // Walks through each step that these quests will reach. With three weighted quests, one
        // finished and two given, the steps are 0.67 and 1, and the rewards of both are collected.
        const float progress = RoundToHundredths(delta * float(finished + quest));
        // Both sides are in hundredths and the threshold only absorbs float error. At 0.001, a
        // reward designed as 0.33 matches one of three, but 0.333 is 0.003 away and is never
        // given.
        for (const auto& reward : GetCurrentRewardsData())
            if (std::abs(reward.ProgressPercent - progress) < _rewardThreshold)
                rewards.push_back(reward.ProductPack);
    }
    return rewards;
}

}
