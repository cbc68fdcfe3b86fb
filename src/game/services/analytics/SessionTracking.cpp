/*
 * Reports the launch of the game and the start and end of sessions. The launch report keeps an
 * installation id in the save, draws one when there is none, and sends it with facts about the
 * device. The two session reports subscribe to the session manager and let their common base fill
 * in the level, the number of sessions and the amounts of chosen items. The end adds the duration.
 */
#include "game/services/analytics/SessionTracking.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/InternetReachabilityChecker.h"
#include "core/app/services/ScreenController.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/ApplicationVersion.h"
#include "engine/Guid.h"
#include "engine/TypeBuilder.h"
#include "game/services/sessions/LocalSessionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ApplicationLaunchTracking);
REGISTER_TYPE(SessionStartTrackingEvent);
REGISTER_TYPE(SessionEndTrackingEvent);

void ApplicationLaunchTracking::InjectDependencies(Core::DependencyContainer& container)
{
    BaseTrackingEvent::InjectDependencies(container);
    container.Resolve(_network, _saveGroup, _screen);
}

// Registered in Init because OnStart needs the saved id. If the save were read after OnStart, the
// launch would go out under a newly drawn id.
void ApplicationLaunchTracking::Init() { _saveGroup->RegisterSynchronizable("ApplicationLaunchTracking", *this); }

void ApplicationLaunchTracking::Sync(Core::State& state) { state.Sync("Installation", _installation, std::string()); }

void ApplicationLaunchTracking::OnStart()
{
    // Drawn when the save has brought no id. Later launches get the same one back through Sync, so
    // it must stay in the save under its key.
    if (_installation.empty())
        _installation = Engine::MakeGuid();
    Parameters parameters;
    // Tells reachable from unreachable and nothing more: "wi-fi" is sent for any kind of
    // connection.
    parameters.SetValue("internet_mode", std::string(_network->IsReachable() ? "wi-fi" : "none"));
    parameters.SetValue("time_zone", Engine::DateTime::ReadZoneOffset().ToText());
    parameters.SetValue("version", std::string(Engine::ApplicationVersion));
    parameters.SetValue("diagonal", _screen->GetDiagonal());
    parameters.SetValue("UDID", _installation);
    parameters.SetValue("country", Core::LocalizationSystem::GetDeviceCode());
    AddSession(parameters);
    Send("ce_app_launch", parameters);
}

void SessionTrackingEvent::Describe(Engine::TypeBuilder<SessionTrackingEvent>& type)
{
    type.Field("_itemsAmountToTrack", &SessionTrackingEvent::_itemsAmountToTrack);
}

void SessionTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseTrackingEvent::InjectDependencies(container);
    container.Resolve(_items);
}

// Fills in what both session events have in common. The caller owns the parameters and may add to
// them before sending.
void SessionTrackingEvent::AddAll(Parameters& parameters) const
{
    parameters.SetValue("level", GetLevelName());
    parameters.SetValue("sessions", GetSessions()->GetSessionAmount());
    AddSession(parameters);
    // Each item's id becomes the name of a parameter, so an item in the list shouldn't have an id
    // that is already used above, such as "level". An item with a count of 0 is sent too.
    for (const auto& item : _itemsAmountToTrack)
        parameters.SetValue(item->GetId(), _items->GetInstance(item)->GetCount());
}

void SessionStartTrackingEvent::Init()
{
    GetSessions()->SessionStart.Add(this, &SessionStartTrackingEvent::OnSessionStarted);
}

void SessionStartTrackingEvent::OnSessionStarted()
{
    Parameters parameters;
    AddAll(parameters);
    Send("ce_session_start", parameters);
}

void SessionEndTrackingEvent::Init() { GetSessions()->SessionEnds.Add(this, &SessionEndTrackingEvent::OnSessionEnded); }

void SessionEndTrackingEvent::OnSessionEnded()
{
    Parameters parameters;
    AddAll(parameters);
    // Asked of the session manager while it announces the end, so the duration must still be that
    // of the ending session.
    parameters.SetValue("duration", GetSessions()->GetSessionDuration());
    Send("ce_session_ends", parameters);
}

}
