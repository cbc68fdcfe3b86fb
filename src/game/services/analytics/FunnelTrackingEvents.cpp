/*
 * Ties onboarding steps to moments of the game. Some behaviours report one fixed step, others look
 * up the current level in a map and report the step found there, and an action reports its own
 * step when it is entered. The subclasses with an Init differ mainly in the event to which they
 * subscribe; the service that raises it has to be injected before Init runs. Steps found by level
 * go through SendOnce.
 */
#include "game/services/analytics/FunnelTrackingEvents.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/reward/LevelRewardSequence.h"

namespace Morvane::Game {

REGISTER_TYPE(OnStartFunnelTrackingEvent);
REGISTER_TYPE(OnDestroyFunnelTrackingEvent);
REGISTER_TYPE(OnButtonPressFunnelTrackingEvent);
REGISTER_TYPE(PublicCustomEventFunnelTrackingEvent);
REGISTER_TYPE(OnM3GoalsCompletedTrackingEvent);
REGISTER_TYPE(OnM3TutorialCompletedTrackingEvent);
REGISTER_TYPE(OnM3RewardReceivedTrackingEvent);
REGISTER_TYPE(TrackingEventSenderOnButtonPressed);
REGISTER_TYPE(TrackingEventSenderOnLevelStarted);
REGISTER_TYPE(TrackingEventSenderOnLevelCompleted);
REGISTER_TYPE(TrackingEventAction);

void BaseFunnelTrackingEvent::Describe(Engine::TypeBuilder<BaseFunnelTrackingEvent>& type)
{
    type.Field("_id", &BaseFunnelTrackingEvent::_id)
        .Operation("TrackFunnelStep", &BaseFunnelTrackingEvent::TrackFunnelStep);
}

// One step

void OnM3GoalsCompletedTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseFunnelTrackingEvent::InjectDependencies(container);
    container.Resolve(_levelCompletionSystem);
}

void OnM3GoalsCompletedTrackingEvent::Init()
{
    // TrackingEventSenderOnLevelCompleted listens to the same success, but takes the
    // LevelFailureSystem place in the receiving order instead of this one.
    _levelCompletionSystem->AddLevelSucceededEventHandler({ this, &OnM3GoalsCompletedTrackingEvent::TrackFunnelStep },
        Match3::LevelSucceededEventReceivingOrder::LevelSystem);
}

void OnM3RewardReceivedTrackingEvent::InjectDependencies(Core::DependencyContainer& container)
{
    BaseFunnelTrackingEvent::InjectDependencies(container);
    container.Resolve(_levelRewardSequence);
}

void OnM3RewardReceivedTrackingEvent::Init()
{
    _levelRewardSequence->Performed.Add(this, &OnM3RewardReceivedTrackingEvent::TrackFunnelStep);
}

// A step for each level

void TrackingEventSenderByLevel::LevelTutorialItem::Describe(Engine::TypeBuilder<LevelTutorialItem>& type)
{
    type.Field("LevelReference", &LevelTutorialItem::LevelReference)
        .Field("TutorialFunnelId", &LevelTutorialItem::TutorialFunnelId);
}

void TrackingEventSenderByLevel::Describe(Engine::TypeBuilder<TrackingEventSenderByLevel>& type)
{
    type.Field("_levelEventMap", &TrackingEventSenderByLevel::_levelEventMap)
        .Operation("TrackEvent", &TrackingEventSenderByLevel::TrackEvent);
}

void TrackingEventSenderByLevel::InjectDependencies(Core::DependencyContainer& container)
{
    // The sender is a plain member that takes the container by hand; without this line SendOnce
    // would have neither analytics nor list.
    _sender.InjectDependencies(container);
    container.Resolve(_currentLevel);
}

Engine::AssetRef<TutorialFunnelId> TrackingEventSenderByLevel::GetId(const Match3::LevelReference& level) const
{
    // The first entry wins if a level is listed twice. With A paired to step 3 and B to step 5,
    // level B gives step 5 and an unlisted C gives null.
    const auto found = std::ranges::find(_levelEventMap, level, &LevelTutorialItem::LevelReference);
    return found == _levelEventMap.end() ? nullptr : found->TutorialFunnelId;
}

void TrackingEventSenderByLevel::TrackEvent()
{
    // The level is read at the moment of the event, so one behaviour serves all the levels in its
    // map. Unlisted levels and entries without a step are passed over in silence.
    if (const auto step = GetId(_currentLevel->GetCurrentLevelReference()))
        _sender.SendOnce(*step);
}

void TrackingEventSenderOnLevelStarted::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves the sender and the current level, and TrackEvent needs both.
    TrackingEventSenderByLevel::InjectDependencies(container);
    container.Resolve(_levelStartNotifier);
}

void TrackingEventSenderOnLevelStarted::Init()
{
    // However often a level is started, SendOnce reports its step a single time.
    _levelStartNotifier->LevelStarted.Add(this, &TrackingEventSenderOnLevelStarted::TrackEvent);
}

void TrackingEventSenderOnLevelCompleted::InjectDependencies(Core::DependencyContainer& container)
{
    TrackingEventSenderByLevel::InjectDependencies(container);
    container.Resolve(_levelCompletionSystem);
}

void TrackingEventSenderOnLevelCompleted::Init()
{
    _levelCompletionSystem->AddLevelSucceededEventHandler({ this, &TrackingEventSenderOnLevelCompleted::TrackEvent },
        Match3::LevelSucceededEventReceivingOrder::LevelFailureSystem);
}

// In machines

void TrackingEventAction::Describe(Engine::TypeBuilder<TrackingEventAction>& type)
{
    // The described names are not those of the members: a member can be renamed freely, but data
    // that uses these strings depends on them.
    type.Field("Id", &TrackingEventAction::_id).Field("SingleUse", &TrackingEventAction::_isSingleUse);
}

void TrackingEventAction::InjectDependencies(Core::DependencyContainer& container)
{
    _sender.InjectDependencies(container);
    container.Resolve(_trackedSteps);
}

void TrackingEventAction::OnEnter()
{
    if (!_isSingleUse || !_trackedSteps->IsTracked(*_id))
        _sender.Send(*_id);
    // Reached whether or not a step was sent, so tracking does not hold up the machine.
    Finish();
}

}
