#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "core/state/items/ProductPack.h"
#include "game/progression/quests/Quest.h"

#include <initializer_list>
#include <memory>
#include <span>
#include <vector>

namespace Morvane::Core {
class DataVariablesManager;
class Instantiator;
class PriceInstanceContainer;
class SaveGroup;
}

namespace Morvane::Game {

class ProgressionManager;

/// Keeps one quest for each quest asset. It opens those of a new episode, takes the price of what has been done, and
/// counts how far the player is. Without an episode there are no quests to see.
class QuestManager final : public Core::BaseBehaviour,
                           public Core::IInjectable,
                           public Core::IInitable,
                           public Core::IDisposable,
                           public Core::ISynchronizable {
public:
    /// Given when so much of the group is finished.
    struct QuestCountRewardItem {
        static void Describe(Engine::TypeBuilder<QuestCountRewardItem>& type);

        float ProgressPercent = 0; ///< a fraction, in hundredths
        Engine::AssetRef<Core::ProductPack> ProductPack;
    };
    struct QuestGroupRewardsMap {
        static void Describe(Engine::TypeBuilder<QuestGroupRewardsMap>& type);

        Engine::AssetRef<Game::QuestGroup> QuestGroup;
        std::vector<QuestCountRewardItem> QuestCountRewards;
    };
    struct CalculationProgressData {
        int FinishedQuestsCount = 0;
        float CurrentPercentDelta = 0; ///< what one quest counts
        float NextPercentProgress = 0; ///< when the next quest is finished, in hundredths
    };

    static void Describe(Engine::TypeBuilder<QuestManager>& type);

    const std::vector<std::shared_ptr<Quest>>& GetQuests() const { return _quests; }
    Engine::Ref<Quest> GetQuest(const Engine::AssetRef<QuestAsset>& asset) const;
    /// Those of the episode's group that are in one of the states, in the order in which the episode names them.
    std::vector<Engine::Ref<Quest>> SelectQuests(std::initializer_list<Quest::QuestState> states) const;
    bool HasActiveOrPendingQuests() const;
    /// Nothing is left to be started in the episode.
    bool IsExecutionFinished() const;

    CalculationProgressData GetProgressData() const;
    /// Tells others how much is finished.
    void CalculateQuestGroupProgression();
    /// For the episode's group, in the order of their design.
    std::span<const QuestCountRewardItem> GetCurrentRewardsData() const;
    /// Those that are due when these quests are finished, the nearest first.
    std::vector<Engine::AssetRef<Core::ProductPack>> GetRewardsFor(
        const std::vector<Engine::Ref<Quest>>& completed) const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void Dispose() override;

    std::shared_ptr<Quest> MakeQuest(const Engine::AssetRef<QuestAsset>& asset) const;
    void OnSaveGroupLoaded();
    void ActivateQuests();
    void OnQuestActivityCompleted();
    void Pay(const Engine::AssetRef<Core::Price>& price);

    Engine::AssetRef<QuestGroup> GetActualGroup() const;
    /// Those of the episode's group that count for its progress.
    std::vector<Engine::Ref<Quest>> GetWeightedQuests() const;

    Engine::AssetRef<QuestsContainer> _questsContainer;
    Engine::AssetRef<Core::DataVariableAssetEvent> _questActivityCompletedEventAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _questsLoadedEventAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _questsActivatedEventAsset;
    Engine::AssetRef<DataVariableQuestAsset> _selectedQuestAsset;
    Engine::AssetRef<Core::DataVariableAssetFloat> _questGroupProgressValueAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _progressionStateChangedEventAsset;
    float _rewardThreshold = 0.001f;
    std::vector<QuestGroupRewardsMap> _questGroupRewardsMap;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::PriceInstanceContainer> _prices;
    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<std::shared_ptr<Quest>> _quests;
    Engine::Ref<Core::DataEvent<>> _episodeChanged;
    Engine::Ref<Core::DataEvent<>> _questActivityCompleted;
    Engine::Ref<Core::DataVariable<float>> _questGroupProgress; ///< in percent, as others show it
};

}
