/*
 * Sends an event to a state machine; both come from shared variables that the two assets name. The
 * variables manager must be injected before Action is called.
 */
#include "game/blocks/SkipAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(SkipAction);

void SkipAction::Describe(Engine::TypeBuilder<SkipAction>& type)
{
    type.Field("_activityFsmAsset", &SkipAction::_activityFsmAsset)
        .Field("_eventIdAsset", &SkipAction::_eventIdAsset)
        .Operation("Action", &SkipAction::Action);
}

void SkipAction::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_dataVariablesManager); }

void SkipAction::Action()
{
    // Read anew at each call, so whatever the variables hold now counts; with either empty,
    // nothing is sent.
    const auto machine =
        _dataVariablesManager->GetVariableShared<DataVariableFsmAsset::Value>(_activityFsmAsset)->GetValue();
    const auto event =
        _dataVariablesManager->GetVariableShared<DataVariableEventIdAsset::Value>(_eventIdAsset)->GetValue();
    if (machine && event)
        machine->SendEvent(event->GetEventName());
}

}
