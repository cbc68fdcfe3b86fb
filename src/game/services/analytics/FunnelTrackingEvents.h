#pragma once

#include "engine/fsm/FsmStep.h"
#include "game/services/analytics/FunnelStep.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Match3 {
class ICurrentLevelInfoProvider;
class LevelCompletionSystem;
class LevelRewardSequence;
class LevelStartNotifier;
}

namespace Morvane::Game {

/// Tells of one step, once for each player. Every kind waits for another moment.
class BaseFunnelTrackingEvent : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BaseFunnelTrackingEvent>& type);

    void TrackFunnelStep() { _sender.SendOnce(*_id); }

protected:
    void InjectDependencies(Core::DependencyContainer& container) override { _sender.InjectDependencies(container); }

private:
    Engine::AssetRef<TutorialFunnelId> _id;

    FunnelStepSender _sender;
};

/// Once it is there.
class OnStartFunnelTrackingEvent final : public BaseFunnelTrackingEvent {
    void OnStart() override { TrackFunnelStep(); }
};

/// When it goes.
class OnDestroyFunnelTrackingEvent final : public BaseFunnelTrackingEvent {
    void OnDestroyed() override { TrackFunnelStep(); }
};

/// When a button calls `TrackFunnelStep`.
class OnButtonPressFunnelTrackingEvent final : public BaseFunnelTrackingEvent { };

/// When anything else of the content does.
class PublicCustomEventFunnelTrackingEvent final : public BaseFunnelTrackingEvent { };

/// When a level is won.
class OnM3GoalsCompletedTrackingEvent : public BaseFunnelTrackingEvent, public Core::IInitable {
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Ref<Match3::LevelCompletionSystem> _levelCompletionSystem;
};

/// When a level that teaches something is won.
class OnM3TutorialCompletedTrackingEvent final : public OnM3GoalsCompletedTrackingEvent { };

/// When the level's reward has been shown.
class OnM3RewardReceivedTrackingEvent final : public BaseFunnelTrackingEvent, public Core::IInitable {
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Ref<Match3::LevelRewardSequence> _levelRewardSequence;
};

/// Tells of the step that belongs to the current level, once for each player.
class TrackingEventSenderByLevel : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    struct LevelTutorialItem {
        static void Describe(Engine::TypeBuilder<LevelTutorialItem>& type);

        Match3::LevelReference LevelReference;
        Engine::AssetRef<Game::TutorialFunnelId> TutorialFunnelId;
    };

    static void Describe(Engine::TypeBuilder<TrackingEventSenderByLevel>& type);

    /// None for a level without a step.
    Engine::AssetRef<TutorialFunnelId> GetId(const Match3::LevelReference& level) const;
    void TrackEvent();

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override { }

private:
    std::vector<LevelTutorialItem> _levelEventMap;

    FunnelStepSender _sender;
    Engine::Ref<Match3::ICurrentLevelInfoProvider> _currentLevel;
};

/// When a button calls `TrackEvent`.
class TrackingEventSenderOnButtonPressed final : public TrackingEventSenderByLevel { };

/// With the first move.
class TrackingEventSenderOnLevelStarted final : public TrackingEventSenderByLevel {
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Ref<Match3::LevelStartNotifier> _levelStartNotifier;
};

/// When it is won.
class TrackingEventSenderOnLevelCompleted final : public TrackingEventSenderByLevel {
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Ref<Match3::LevelCompletionSystem> _levelCompletionSystem;
};

/// Tells of a step when a machine comes here.
class TrackingEventAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<TrackingEventAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<TutorialFunnelId> _id;
    bool _isSingleUse = true; ///< not when a sender by level has told of it

    FunnelStepSender _sender;
    Engine::Ref<FunnelEventsSyncHelper> _trackedSteps;
};

}
