/*
 * Publishes the running state machine and an event id through two shared data variables when a
 * state is entered. A reader needs only the two variable assets to find them and has no need to
 * know this step.
 */
#include "game/progression/steps/SkipStateAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DataVariableFsmAsset);
REGISTER_TYPE(DataVariableEventIdAsset);
REGISTER_TYPE(SkipStateAction);

void SkipStateAction::Describe(Engine::TypeBuilder<SkipStateAction>& type)
{
    type.Field("fsmAsset", &SkipStateAction::_fsmAsset)
        .Field("eventIdAsset", &SkipStateAction::_eventIdAsset)
        .Field("eventId", &SkipStateAction::_eventId);
}

void SkipStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager);
}

void SkipStateAction::OnEnter()
{
    // The step is done at once and holds nothing up. The values stay in the variables, as nothing
    // here takes them back on leaving.
    Finish();
    _dataVariablesManager->GetVariableShared<DataVariableFsmAsset::Value>(_fsmAsset)->SetValue(GetMachine());
    _dataVariablesManager->GetVariableShared<DataVariableEventIdAsset::Value>(_eventIdAsset)->SetValue(_eventId);
}

}
