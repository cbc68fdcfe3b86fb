/*
 * Reports bought packs and completed quests. The purchase report starts watching coins, gems and
 * lives in Init, then listens to each pack it finds there, and on a purchase sends the amounts
 * from before their last change. The quest report waits for a shared event and then reads from a
 * variable which quest it concerns. That variable must still hold the quest when the event is
 * raised.
 */
#include "game/services/analytics/PurchaseTracking.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/Lives.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ProductPackPurchaseTrackingEvent);
REGISTER_TYPE(QuestCompletedTracking);

void ProductPackPurchaseTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseTrackingEvent::InjectDependencies(container);
    container.Resolve(_packs, _items);
    _coins = container.Resolve<Core::CountedItem>("Soft");
    _gems = container.Resolve<Core::CountedItem>("Hard");
    _lives = container.Resolve<Core::Lives>();
}

void ProductPackPurchaseTrackingEvent::Init()
{
    // The amounts are watched from the start, so that a payment already taken can be undone in the
    // report: if coins went from 100 to 70, it says 100. An item that hasn't changed gives its
    // count from here.
    _previousCoins.Watch(_items->GetInstance(_coins));
    _previousGems.Watch(_items->GetInstance(_gems));
    _previousLives.Watch(_items->GetInstance(_lives));
    // The list is read once. A pack made later is not subscribed to and its purchase not reported.
    _watched = _packs->GetInstances();
    for (const auto& pack : _watched)
        pack->Purchased.Add(this, &ProductPackPurchaseTrackingEvent::OnPurchased);
}

void ProductPackPurchaseTrackingEvent::OnPurchased(Core::ProductPackInstance& pack)
{
    const auto* price = pack.GetPrice();
    Parameters parameters;
    // A pack without a price is sent with an empty currency and the value -1, which keeps it apart
    // from a price of 0.
    parameters.SetValue("price_currency", price ? price->GetItem()->GetId() : std::string());
    parameters.SetValue("price_value", price ? price->GetCount() : -1);
    parameters.SetValue("level", GetLevelName());
    parameters.SetValue("coins", _previousCoins.Get());
    parameters.SetValue("gems", _previousGems.Get());
    parameters.SetValue("pack", pack.GetProductPack().GetGuid());
    parameters.SetValue("lives", _previousLives.Get());
    AddSession(parameters);
    Send("ce_purchase", parameters);
}

void QuestCompletedTracking::Describe(Engine::TypeBuilder<QuestCompletedTracking>& type)
{
    type.Field("_questCompletedEventAsset", &QuestCompletedTracking::_questCompletedEventAsset)
        .Field("_selectedQuestAsset", &QuestCompletedTracking::_selectedQuestAsset);
}

void QuestCompletedTracking::InjectDependencies(Core::DependencyContainer& container)
{
    BaseTrackingEvent::InjectDependencies(container);
    container.Resolve(_dataVariablesManager, _items);
    _lives = container.Resolve<Core::Lives>();
}

void QuestCompletedTracking::Init()
{
    _questCompleted = _dataVariablesManager->GetEventShared(_questCompletedEventAsset);
    _questCompleted->Add(this, &QuestCompletedTracking::OnQuestCompleted);
}

void QuestCompletedTracking::OnQuestCompleted()
{
    // The event itself carries no quest, so the selected one is looked up now. If none is
    // selected, nothing is sent.
    const auto quest =
        _dataVariablesManager->GetVariableShared<DataVariableQuestAsset::Value>(_selectedQuestAsset)->GetValue();
    if (!quest)
        return;
    Parameters parameters;
    parameters.SetValue("quest", quest->GetDisplayName());
    // Here a missing price counts as 0, unlike the -1 of a pack.
    parameters.SetValue("quest_value", quest->GetPrice() ? quest->GetPrice()->GetCount() : 0);
    // The lives at this moment, not those from before a change.
    parameters.SetValue("hearts_left", _items->GetInstance(_lives)->GetCount());
    parameters.SetValue("level", GetLevelName());
    AddSession(parameters);
    Send("ce_quests", parameters);
}

}
