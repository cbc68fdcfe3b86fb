/*
 * Runs one quest from the selected variable to its end: it reserves the price, opens a trial of
 * the pet's changes, plays the activity's machine and then settles everything. Settling happens at
 * the fulfilled event if that comes, and otherwise when the machine ends. QuestManager does the
 * paying when it hears the completion event.
 */
#include "game/progression/quests/QuestActivityStateAction.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/Fsm.h"
#include "game/pet/PetManager.h"
#include "game/progression/quests/QuestManager.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(QuestActivityStateActionAsset);
REGISTER_TYPE(QuestActivityStateAction);

void QuestActivityStateActionAsset::Describe(Engine::TypeBuilder<QuestActivityStateActionAsset>& type)
{
    type.Field("_questActivityCompletedEvent", &QuestActivityStateActionAsset::_questActivityCompletedEvent)
        .Field("_questFulfilledEvent", &QuestActivityStateActionAsset::_questFulfilledEvent)
        .Field("_selectedQuestDataVariable", &QuestActivityStateActionAsset::_selectedQuestDataVariable)
        .Field("_questModeHandleVariable", &QuestActivityStateActionAsset::_questModeHandleVariable);
}

void QuestActivityStateAction::Describe(Engine::TypeBuilder<QuestActivityStateAction>& type)
{
    type.Field("asset", &QuestActivityStateAction::_asset)
        .Field("continueCurrentExecutionEvent", &QuestActivityStateAction::_continueCurrentExecutionEvent);
}

void QuestActivityStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager, _gameControlsSystem, _prices, _questManager, _petManager);
    _activity.InjectDependencies(container);
}

Engine::Routine QuestActivityStateAction::Play()
{
    const auto selected =
        _dataVariablesManager->GetVariableShared<DataVariableQuestAsset::Value>(_asset->GetSelectedQuest());
    // A copy, so the quest stays at hand after the variable is cleared at the end.
    const auto quest = selected->GetValue();
    if (!quest) {
        Engine::Log::Error("No quest was selected to be played", this);
        co_return;
    }
    auto mode = _gameControlsSystem->EnableMode(quest->GetActivityMode());
    auto price = quest->GetPrice() ? _prices->GetInstance(quest->GetPrice())->Reserve() : Core::Token();
    auto& pet = _petManager->GetPetState(*_petManager->GetCurrentPetId());
    const auto trial = pet.TryChanges();
    bool isCompleted = false;
    // Runs once or twice: at the fulfilled event, and again after the activity for those that
    // never raise it. The reservation goes first, so that the price is free again when a listener
    // of the completion event pays it.
    const auto complete = [&] {
        price.Release();
        pet.KeepChanges();
        // exchange returns the old value, so the first call sees false and raises the event, and
        // the second sees true and does not. Otherwise one quest would be announced twice.
        if (!std::exchange(isCompleted, true))
            _dataVariablesManager->GetEventShared(_asset->GetQuestActivityCompletedEvent())->Raise();
    };
    // The callback holds references to the locals above. Being declared after them, this handle is
    // destroyed before them.
    const auto fulfilled = _dataVariablesManager->GetEventShared(_asset->GetQuestFulfilledEvent())->Add(complete);

    _activity.Select(quest->GetActivityFSMPrefab(), *quest);
    co_await Engine::Finished(_activity.Load());
    co_await _activity.Play(GetOwner(), quest->GetActivityStartEvent()->GetEventName());
    _activity.Clear();

    Core::HandedGameMode::Put(
        *_dataVariablesManager->GetVariableShared<Core::DataVariableObjectAsset::Value>(_asset->GetQuestModeHandle()),
        std::move(mode));
    complete();
    // Cleared after complete(), because QuestManager reads this variable in its completion handler
    // to learn which quest was done.
    selected->SetValue(nullptr);
    // Has to be asked after complete(): by then QuestManager has moved the quest on to Completed.
    // If it was the last open one, no event is sent.
    if (!_questManager->IsExecutionFinished() && !_continueCurrentExecutionEvent.empty())
        GetMachine().SendEvent(_continueCurrentExecutionEvent);
}

}
