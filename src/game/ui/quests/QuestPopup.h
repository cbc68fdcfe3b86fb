#pragma once

#include "core/presentation/popups/Popup.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/progression/quests/QuestManager.h"

#include <initializer_list>

namespace Morvane::Core {
class AudioSystemPlayer;
class BaseModelFactory;
}

namespace Morvane::Game {

class AdsManager;
class QuestItem;
class QuestItemsPrefabsFactory;
class QuestRewardVideoItem;
class QuestRewardsItem;

/// Lists the quests of the episode, for the player to start one, above a bar with the gifts that he earns by them. The
/// story opens it too, to show what is done and what is new.
class QuestPopup final : public Core::Popup {
public:
    struct QuestPopupArgs : Popup::Args {
        /// The list is filled by the two presentations below.
        bool IsProgressPresentation = false;
    };

    static void Describe(Engine::TypeBuilder<QuestPopup>& type);

    // These end early with the popup.
    /// New quests come in, one after the other.
    Engine::RoutineHandle PresentNewQuestItems() { return Start(PresentNew()); }
    /// Quests that are done leave the list, and the bar grows by each.
    Engine::RoutineHandle PresentCompletedQuestItems() { return Start(PresentCompleted()); }

    /// Takes the next gift off the bar: it outlives the popup. Empty when there is none.
    Engine::Ref<QuestRewardsItem> DisconnectFirstReward();

    /// In the order in which they came; the latest stands on top.
    const std::vector<Engine::Ref<QuestItem>>& GetQuestItems() const { return _questItems; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnShown() override;
    void Dispose() override;

    Engine::Routine PresentNew();
    Engine::Routine PresentCompleted();
    Engine::Routine FinishItem(Engine::Ref<QuestItem> item);

    /// Those that the list does not show yet.
    std::vector<Engine::Ref<Quest>> SelectNewQuests(std::initializer_list<Quest::QuestState> states) const;
    void SpawnItems(std::initializer_list<Quest::QuestState> states);
    QuestItem& SpawnItem(Quest& quest);
    void DisposeItem(Engine::Component& item);
    /// Offers a gift for a video below the quests, or takes the offer back.
    void SpawnVideoItem();
    bool IsVideoOffered() const;
    void SpawnRewards();
    void SpawnReward(const QuestManager::QuestCountRewardItem& reward);

    Engine::AssetRef<Core::DataVariableObjectAsset> _questModeHandleVariable;
    Engine::AssetRef<QuestItemsPrefabsFactory> _prefabsFactory;
    Engine::Ref<Engine::SceneObject> _itemsParent;
    Engine::Ref<Engine::SceneObject> _rewardsParent; ///< the progress bar
    Engine::AssetRef<Core::BaseModelFactory> _rewardsFactory;
    Engine::AssetRef<Core::DataVariableAssetFloat> _questGroupProgressValueAsset;
    Engine::Ref<Core::AudioSystemPlayer> _questSpawnAudioSystemPlayer;
    float _itemPresentDelay = 0.3f;
    float _starPresentationDelay = 1;
    float _itemCompletedDelay = 0.5f;
    Engine::Ref<QuestRewardVideoItem> _questRewardVideoItemPrefab;
    std::string _rewardedPlacementName;
    Engine::AssetRef<QuestAsset> _minQuestAssetForRewardVideoLaunch;

    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<AdsManager> _adsManager;
    Engine::Ref<Core::DataVariable<float>> _questGroupProgress; ///< in percent
    std::vector<Engine::Ref<QuestItem>> _questItems;
    std::vector<Engine::Ref<QuestRewardsItem>> _questRewardsItems;
    Engine::Ref<QuestRewardVideoItem> _questRewardVideoItem;
};

}
