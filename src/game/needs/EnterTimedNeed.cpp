/*
 * Starts a need's activity in two moves: the need is written to a shared variable, then an event
 * goes to the running episode's machine. The plain action takes its need from its described field;
 * the button gets it from its presenter and calls the same method on a click.
 */
#include "game/needs/EnterTimedNeed.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "game/needs/PetModifierTimedNeedInstance.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ExecutionFSMController.h"

namespace Morvane::Game {

REGISTER_TYPE(EnterTimedNeedAction);
REGISTER_TYPE(EnterTimedNeedActivityButton);

void EnterTimedNeedAction::Describe(Engine::TypeBuilder<EnterTimedNeedAction>& type)
{
    type.Field("_selectedTimedNeedDataVariable", &EnterTimedNeedAction::_selectedTimedNeedDataVariable)
        .Field("_startTimedNeedActivityFSMEvent", &EnterTimedNeedAction::_startTimedNeedActivityFSMEvent)
        .Field("_petModifierTimedNeedBase", &EnterTimedNeedAction::_petModifierTimedNeedBase)
        .Operation("EnterTimedNeed", &EnterTimedNeedAction::EnterTimedNeed);
}

void EnterTimedNeedAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_execution, _petManager);
    // Looked up once by its asset; EnterTimedNeed later writes into this shared variable.
    _chosenNeed =
        container.Resolve<Core::DataVariablesManager>()->GetVariableShared<DataVariablePetModifierTimedNeed::Value>(
            _selectedTimedNeedDataVariable);
}

void EnterTimedNeedAction::EnterTimedNeed()
{
    const auto episode = _execution->GetExecution();
    const auto need =
        _petManager->GetCurrentPet()->GetModifierController<PetModifierTimedNeedInstance>(_petModifierTimedNeedBase);
    // Does nothing without a running episode, without a controller for this need on the current
    // pet, or while the activity is not available.
    if (!episode || !need || !need->IsActivityAvailable())
        return;
    // Set before the event is sent, so that whatever the event sets off already finds the chosen
    // need.
    _chosenNeed->SetValue(_petModifierTimedNeedBase);
    episode->SendEvent(_startTimedNeedActivityFSMEvent->GetEventName());
}

// Replaces the need held by the base class, which is read only at the click.
void EnterTimedNeedActivityButton::Initialize(PetModifierTimedNeedBase& need) { SetNeed(PetModifier::Share(need)); }

void EnterTimedNeedActivityButton::OnEnabled()
{
    GetObject().Get<Engine::Button>()->Clicked.Add(WhileEnabled(this), &EnterTimedNeedActivityButton::EnterTimedNeed);
}

}
