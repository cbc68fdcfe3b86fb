#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/nodes/DictionaryNode.h"

#include <string>

namespace Morvane::Match3 {
class ICurrentLevelInfoProvider;
class IGoalsSystem;
}

namespace Morvane::Game {

class IAnalytics;
class LocalSessionManager;
class Match3SessionIdProvider;

/// Tells the analytics about one kind of moment. It only watches the game and never changes it.
class BaseTrackingEvent : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
protected:
    using Parameters = Core::DictionaryNode;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override { }

    void Send(const std::string& eventName, const Parameters& parameters) const;
    void AddSession(Parameters& parameters) const;
    /// Empty before the first level is known.
    std::string GetLevelName() const;

    /// None once the game is being taken down.
    const Engine::Ref<LocalSessionManager>& GetSessions() const { return _sessions; }

private:
    Engine::Ref<IAnalytics> _analytics;
    Engine::Ref<LocalSessionManager> _sessions;
    Engine::Ref<Match3::ICurrentLevelInfoProvider> _currentLevel;
};

/// The same within a level.
class BaseLevelTrackingEvent : public BaseTrackingEvent {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void AddAttempt(Parameters& parameters) const;
    /// How far each goal has come, in percent: "goal_0", "goal_1".
    void AddGoals(Parameters& parameters) const;

private:
    Engine::Ref<Match3SessionIdProvider> _attempt;
    Engine::Ref<Match3::IGoalsSystem> _goals;
};

}
