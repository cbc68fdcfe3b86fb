/*
 * Moves a quest forward through its states and tells listeners about each step through the event
 * that its asset names.
 */
#include "game/progression/quests/Quest.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/variables/DataVariablesManager.h"

namespace Morvane::Game {

void Quest::InjectDependencies(Core::DependencyContainer& container)
{
    _stateChangedEvent =
        container.Resolve<Core::DataVariablesManager>()->GetEventShared<Engine::Ref<Quest>, QuestState>(
            _questAsset->GetQuestStateChanged());
}

// Works on the field itself and not through SetState, so a sync raises no event.
void Quest::Sync(Core::State& state) { state.Sync("State", _state, QuestState::NotActive); }

void Quest::SetState(QuestState state)
{
    // Relies on the numbers of the enum: Available (1) after Finished (4) is ignored, and so is a
    // repeated state.
    if (state <= _state)
        return;
    _state = state;
    _stateChangedEvent->Raise(this, state);
}

}
