/*
 * Describes onboarding steps, sends them and remembers which were sent. An owner holds the sender
 * as a plain member and hands it the container before the first step; the sender finds the
 * remembered list there. That list is registered with a save group, so it outlasts a single run.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "core/util/ScriptableObjectContainer.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

class FunnelEventsSyncHelper;
class IAnalytics;
class LocalSessionManager;

/// One of the first things that a new player does. They are numbered.
class TutorialFunnelId final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<TutorialFunnelId>& type);

    // Goes into the event. It is not what IsTracked compares.
    int GetId() const { return _id; }

private:
    int _id = 0;
};

/// Tells the analytics how far new players come.
class FunnelStepSender final {
public:
    // The sender is no IInjectable, so its owner has to call this from its own injection.
    void InjectDependencies(Core::DependencyContainer& container);
    // Neither asks the list nor marks the step, so two calls send two events.
    void Send(const TutorialFunnelId& step) const;
    /// For each player.
    void SendOnce(const TutorialFunnelId& step) const;

private:
    Engine::Ref<IAnalytics> _analytics;
    Engine::Ref<LocalSessionManager> _sessions;
    Engine::Ref<FunnelEventsSyncHelper> _trackedSteps;
};

/// Remembers which steps were told.
class FunnelEventsSyncHelper final : public Core::BaseBehaviour,
                                     public Core::IInjectable,
                                     public Core::IInitable,
                                     public Core::ISynchronizable {
public:
    bool IsTracked(const TutorialFunnelId& step) const;
    void MarkAsTracked(const TutorialFunnelId& step);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    std::vector<std::string> _trackedEventsIds;
};

}
