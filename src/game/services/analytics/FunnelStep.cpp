/*
 * Reports onboarding steps to the analytics and keeps those already told in the save. SendOnce
 * asks the list, sends and then marks the step, while Send goes straight to the analytics. The
 * event carries the number of the step, the list its GUID.
 */
#include "game/services/analytics/FunnelStep.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "game/services/analytics/IAnalytics.h"
#include "game/services/sessions/LocalSessionManager.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(TutorialFunnelId);
REGISTER_TYPE(FunnelEventsSyncHelper);

void TutorialFunnelId::Describe(Engine::TypeBuilder<TutorialFunnelId>& type)
{
    type.Field("_id", &TutorialFunnelId::_id);
}

void FunnelStepSender::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_analytics, _sessions, _trackedSteps);
}

void FunnelStepSender::Send(const TutorialFunnelId& step) const
{
    Core::DictionaryNode parameters;
    parameters.SetValue("step", step.GetId());
    parameters.SetValue("session_unique_id", _sessions->GetGuid());
    Engine::Log::Information("[Tracking] step, " + std::to_string(step.GetId()));
    _analytics->Send("ce_onboarding_step", parameters);
}

void FunnelStepSender::SendOnce(const TutorialFunnelId& step) const
{
    if (_trackedSteps->IsTracked(step))
        return;
    // Marking comes second, so a step whose sending throws is not remembered as told.
    Send(step);
    _trackedSteps->MarkAsTracked(step);
}

void FunnelEventsSyncHelper::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_saveGroup); }

void FunnelEventsSyncHelper::Init() { _saveGroup->RegisterSynchronizable("FunnelEventsSyncHelper", *this); }

void FunnelEventsSyncHelper::Sync(Core::State& state) { state.Sync("TrackedEventsIds", _trackedEventsIds); }

bool FunnelEventsSyncHelper::IsTracked(const TutorialFunnelId& step) const
{
    // By GUID, so a step that gets another number still counts as told.
    return std::ranges::count(_trackedEventsIds, step.GetGuid()) > 0;
}

void FunnelEventsSyncHelper::MarkAsTracked(const TutorialFunnelId& step)
{
    // Keeps the list from growing when a caller marks a step without asking first.
    if (!IsTracked(step))
        _trackedEventsIds.push_back(step.GetGuid());
}

}
