/*
 * Declares the reports of purchases and of completed quests. Both subscribe in Init with what
 * InjectDependencies has resolved, so that call must come first. The purchase report keeps running
 * amounts between events, whereas the quest report looks up its values when the event comes.
 */
#pragma once

#include "core/state/items/InstanceContainers.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/progression/quests/QuestAsset.h"
#include "game/services/analytics/BaseTrackingEvent.h"
#include "game/services/analytics/PreviousAmount.h"

#include <vector>

namespace Morvane::Core {
class ProductPackInstance;
class ProductPackInstanceContainer;
class DataVariablesManager;
}

namespace Morvane::Game {

/// The player has bought a pack. Only those are watched that the game has made when this begins.
class ProductPackPurchaseTrackingEvent final : public BaseTrackingEvent {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnPurchased(Core::ProductPackInstance& pack);

    Engine::Ref<Core::ProductPackInstanceContainer> _packs;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;
    Engine::AssetRef<Core::CountedItem> _coins;
    Engine::AssetRef<Core::CountedItem> _gems;
    Engine::AssetRef<Core::CountedItem> _lives;
    // One watcher for each item, since a PreviousAmount follows a single instance and drops it
    // when given another.
    PreviousAmount _previousCoins;
    PreviousAmount _previousGems;
    PreviousAmount _previousLives;
    // The packs subscribed to in Init, held for as long as this report exists.
    std::vector<Engine::Ref<Core::ProductPackInstance>> _watched;
};

/// The player has fulfilled a wish.
class QuestCompletedTracking final : public BaseTrackingEvent {
public:
    static void Describe(Engine::TypeBuilder<QuestCompletedTracking>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnQuestCompleted();

    // Says when a quest is completed, while the asset below says which. Both are set in the
    // content.
    Engine::AssetRef<Core::DataVariableAssetEvent> _questCompletedEventAsset;
    Engine::AssetRef<DataVariableQuestAsset> _selectedQuestAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;
    Engine::AssetRef<Core::CountedItem> _lives;
    Engine::Ref<Core::DataEvent<>> _questCompleted;
};

}
