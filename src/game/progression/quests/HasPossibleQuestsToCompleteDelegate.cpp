/*
 * Keeps count of the quests that the player could complete now and reports when that changes. Init
 * subscribes one check to the activation of quests, to changes of their state and to the amount of
 * soft currency. Each check counts anew, so it does not matter which event led to it.
 */
#include "game/progression/quests/HasPossibleQuestsToCompleteDelegate.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/progression/quests/QuestManager.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(HasPossibleQuestsToCompleteDelegate);

void HasPossibleQuestsToCompleteDelegate::Describe(Engine::TypeBuilder<HasPossibleQuestsToCompleteDelegate>& type)
{
    type.Field("_questsActivated", &HasPossibleQuestsToCompleteDelegate::_questsActivated)
        .Field("_questStateChanged", &HasPossibleQuestsToCompleteDelegate::_questStateChanged);
}

void HasPossibleQuestsToCompleteDelegate::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_questManager, _prices, _countedItems);
    const auto variables = container.Resolve<Core::DataVariablesManager>();
    _questsActivatedEvent = variables->GetEventShared(_questsActivated);
    _questStateChangedEvent = variables->GetEventShared<Engine::Ref<Quest>, Quest::QuestState>(_questStateChanged);
    _softCurrencyItem = container.Resolve<Core::CountedItem>("Soft");
}

void HasPossibleQuestsToCompleteDelegate::Init()
{
    _questsActivatedEvent->Add(this, &HasPossibleQuestsToCompleteDelegate::CheckPossibleQuestsToComplete);
    _questStateChangedEvent->Add(this, &HasPossibleQuestsToCompleteDelegate::CheckPossibleQuestsToComplete);
    _softCurrency = _countedItems->GetInstance(_softCurrencyItem);
    _softCurrency->CountChanged.Add(this, &HasPossibleQuestsToCompleteDelegate::CheckPossibleQuestsToComplete);
}

void HasPossibleQuestsToCompleteDelegate::CheckPossibleQuestsToComplete()
{
    // The new amount is stored before the events are raised, so handlers already read it. Going
    // from 0 to 2 raises both events, from 2 to 3 only the one for the amount, and an equal count
    // none.
    const int previous = std::exchange(_amount, CountPossibleQuests());
    if ((previous > 0) != (_amount > 0))
        PossibleQuestsToCompleteChanged.Raise();
    if (previous != _amount)
        AmountQuestsToCompleteChanged.Raise();
}

int HasPossibleQuestsToCompleteDelegate::CountPossibleQuests() const
{
    using enum Quest::QuestState;
    const auto quests = _questManager->SelectQuests({ Available, Active });
    // Each price is tested alone and nothing is added up: two quests at 50 count as 2 even if the
    // player holds only 60. A quest without a price always counts.
    return int(std::ranges::count_if(quests, [this](const auto& quest) {
        const auto& price = quest->GetAsset()->GetPrice();
        return !price || _prices->GetInstance(price)->CanBePayed();
    }));
}

}
