/*
 * Gives tracking events their common services and parameters. A derived event fills a node with
 * the Add methods and passes it to Send; the node belongs to the caller, and nothing is kept here
 * between events.
 */
#include "game/services/analytics/BaseTrackingEvent.h"

#include "core/app/di/DependencyContainer.h"
#include "game/services/analytics/IAnalytics.h"
#include "game/services/levels/Match3SessionIdProvider.h"
#include "game/services/sessions/LocalSessionManager.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Game {

void BaseTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_analytics, _sessions, _currentLevel);
}

void BaseTrackingEvent::Send(const std::string& eventName, const Parameters& parameters) const
{
    _analytics->Send(eventName, parameters);
}

void BaseTrackingEvent::AddSession(Parameters& parameters) const
{
    parameters.SetValue("session_unique_id", _sessions->GetGuid());
}

std::string BaseTrackingEvent::GetLevelName() const
{
    const auto level = _currentLevel->GetCurrentLevelInfo();
    return level ? level->Level->GetName() : "";
}

void BaseLevelTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    // The base fields are private and are resolved only there; without this call Send would have
    // no analytics to use.
    BaseTrackingEvent::InjectDependencies(container);
    container.Resolve(_attempt, _goals);
}

void BaseLevelTrackingEvent::AddAttempt(Parameters& parameters) const
{
    parameters.SetValue("Match3_level_unique_id", _attempt->GetGuid());
}

void BaseLevelTrackingEvent::AddGoals(Parameters& parameters) const
{
    // Keys follow the place in the list: goals at 100 and 40 percent give goal_0 = 100 and goal_1
    // = 40. Without goals nothing is added.
    int index = 0;
    for (const auto& goal : _goals->GetGoals())
        parameters.SetValue("goal_" + std::to_string(index++), goal->GetProgressPercentage());
}

}
