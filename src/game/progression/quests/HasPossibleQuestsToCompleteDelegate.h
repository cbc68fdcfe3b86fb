/*
 * Keeps a number of quests in _amount and answers from that stored number, so asking does not
 * start a new count. Its inputs are the quest manager, prices, counted items and two kinds of
 * quest events. Its two public events carry no data, so a listener reads the current values
 * through the getters.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "game/progression/quests/Quest.h"

namespace Morvane::Core {
class CountedItemInstance;
class CountedItemInstanceContainer;
class PriceInstanceContainer;
}

namespace Morvane::Game {

class QuestManager;

/// Counts the quests that the player could start and pay now.
class HasPossibleQuestsToCompleteDelegate final : public Core::BaseBehaviour,
                                                  public Core::IInjectable,
                                                  public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<HasPossibleQuestsToCompleteDelegate>& type);

    // False until a count has been stored, since _amount starts at 0; with _amount at 3 it is
    // true.
    bool HasPossibleQuestsToComplete() const { return _amount > 0; }
    int GetAmount() const { return _amount; }

    Engine::Event<> PossibleQuestsToCompleteChanged;
    Engine::Event<> AmountQuestsToCompleteChanged;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void CheckPossibleQuestsToComplete();
    int CountPossibleQuests() const;

    Engine::AssetRef<Core::DataVariableAssetEvent> _questsActivated;
    Engine::AssetRef<Core::DataVariableAssetEvent> _questStateChanged;

    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<Core::PriceInstanceContainer> _prices;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItems;
    Engine::AssetRef<Core::CountedItem> _softCurrencyItem;
    Engine::Ref<Core::CountedItemInstance> _softCurrency;
    Engine::Ref<Core::DataEvent<>> _questsActivatedEvent;
    // Hands over the quest and its new state, while the activation event above carries nothing.
    Engine::Ref<Quest::StateChangedEvent> _questStateChangedEvent;
    int _amount = 0;
};

}
