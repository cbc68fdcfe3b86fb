/*
 * Passes the way a level was entered through a data variable and reports it once the level is
 * there. A button runs the setter, which packs its place and the toggle states into a shared
 * record. The tracking event reads that record when enabled and sends two events. Both must refer
 * to the same variable asset, and the button has to come first for the report to describe this
 * start.
 */
#include "game/services/analytics/LevelStartedTrackingEvent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Toggle.h"

namespace Morvane::Game {

REGISTER_TYPE(DataVariableLevelStartedDataAsset);
REGISTER_TYPE(LevelStartedDataSetter);
REGISTER_TYPE(LevelStartedTrackingEvent);

void LevelStartedDataSetter::Describe(Engine::TypeBuilder<LevelStartedDataSetter>& type)
{
    type.Field("_place", &LevelStartedDataSetter::_place)
        .Field("_toggles", &LevelStartedDataSetter::_toggles)
        .Field("_levelStartedDataAsset", &LevelStartedDataSetter::_levelStartedDataAsset)
        .Operation("OnButtonPressed", &LevelStartedDataSetter::OnButtonPressed);
}

void LevelStartedDataSetter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager);
}

void LevelStartedDataSetter::OnButtonPressed()
{
    LevelStartedTrackingEventData data { _place, std::vector<bool>(BoosterCount) };
    // The list keeps BoosterCount entries whatever the number of toggles: with two toggles the
    // third stays false, and a fourth toggle is ignored.
    for (size_t i = 0; i < std::min(BoosterCount, _toggles.size()); ++i)
        data.BoosterStates[i] = _toggles[i]->IsOn();
    _dataVariablesManager->GetVariableShared<DataVariableLevelStartedDataAsset::Value>(_levelStartedDataAsset)
        ->SetValue(std::make_shared<LevelStartedTrackingEventData>(std::move(data)));
}

void LevelStartedTrackingEvent::Describe(Engine::TypeBuilder<LevelStartedTrackingEvent>& type)
{
    type.Field("_levelStartedDataAsset", &LevelStartedTrackingEvent::_levelStartedDataAsset);
}

void LevelStartedTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseLevelTrackingEvent::InjectDependencies(container);
    container.Resolve(_dataVariablesManager);
}

void LevelStartedTrackingEvent::OnEnabled()
{
    const auto data =
        _dataVariablesManager->GetVariableShared<DataVariableLevelStartedDataAsset::Value>(_levelStartedDataAsset)
            ->GetValue();
    Parameters parameters;
    parameters.SetValue("level", GetLevelName());
    // Goes out with the level alone. The same parameters are then extended for the second event,
    // so a value set above this line would reach both.
    Send("game_started", parameters);
    if (data)
        parameters.SetValue("place", Engine::GetEnumName(data->Place));
    AddAttempt(parameters);
    AddSession(parameters);
    // Without data the loop ends at once, and the event still goes out, lacking the place and the
    // boosters.
    for (size_t i = 0; data && i < data->BoosterStates.size(); ++i)
        parameters.SetValue("booster_" + std::to_string(i), bool(data->BoosterStates[i]));
    Send("ce_level_start", parameters);
}

}
