/*
 * Runs the activity of the chosen need from start to end: it tells the needs that the activity
 * begins, loads and plays the need's state machine, tells them that it is over and empties the
 * choice. The needs check the chosen variable on both events, so it has to be filled during both.
 */
#include "game/needs/TimedNeedActivityStateAction.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(TimedNeedActivityStateAsset);
REGISTER_TYPE(TimedNeedActivityStateAction);

void TimedNeedActivityStateAsset::Describe(Engine::TypeBuilder<TimedNeedActivityStateAsset>& type)
{
    type.Field("_timedNeedActivityStartedEvent", &TimedNeedActivityStateAsset::_timedNeedActivityStartedEvent)
        .Field("_timedNeedActivityCompletedEvent", &TimedNeedActivityStateAsset::_timedNeedActivityCompletedEvent)
        .Field("_selectedTimedNeedDataVariable", &TimedNeedActivityStateAsset::_selectedTimedNeedDataVariable);
}

void TimedNeedActivityStateAction::Describe(Engine::TypeBuilder<TimedNeedActivityStateAction>& type)
{
    type.Field("asset", &TimedNeedActivityStateAction::_asset);
}

void TimedNeedActivityStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager, _gameControlsSystem);
    _activity.InjectDependencies(container);
}

Engine::Routine TimedNeedActivityStateAction::Play()
{
    const auto chosen = _dataVariablesManager->GetVariableShared<DataVariablePetModifierTimedNeed::Value>(
        _asset->GetSelectedTimedNeed());
    // A copy, so the routine keeps working with this need whatever happens to the variable
    // meanwhile.
    const auto need = chosen->GetValue();
    // Raised before the loading, so the need already stands still while the player waits for it.
    _dataVariablesManager->GetEventShared(_asset->GetStartedEvent())->Raise();
    // Held by a local of the routine, and so through loading and play until the routine ends.
    const auto mode = _gameControlsSystem->GetDefaultContext().EnableMode(need->GetActivityMode());

    _activity.Select(need->GetActivityFSMTemplate(), *need);
    co_await Engine::Finished(_activity.Load());
    co_await _activity.Play(GetOwner(), need->GetActivityStartEvent()->GetEventName());
    _activity.Clear();

    _dataVariablesManager->GetEventShared(_asset->GetCompletedEvent())->Raise();
    // Must come after the completed event: a need that no longer finds itself chosen would not
    // take up its updates again.
    chosen->SetValue(nullptr);
}

}
