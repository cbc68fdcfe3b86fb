#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/movement/CounterTweener.h"
#include "engine/content/WiredEvent.h"
#include "match3/presentation/hud/RequirementInstancePresenter.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

class CountedRequirementInstance;
class LevelBuilder;

/// The number of a goal or limitation. It runs to its new value; what has not arrived yet does not show.
class CountedRequirementInstanceCounterPresenter final : public RequirementInstancePresenter, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CountedRequirementInstanceCounterPresenter>& type);

    /// The goal has come nearer, and the number shows it.
    Engine::Event<> IncrementCompleted;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnModelAttached() override;
    void OnModelDetaching() override;
    void UpdateModel() override;

    void OnLevelLoaded();
    void ShowCount(float count);
    void OnCountShown();

    /// {0}: counted, {1}: required, {2}: what is left.
    std::string _reachedStateFormat = "{2}";
    std::string _notReachedStateFormat = "{2}";
    Engine::Ref<Engine::TextLabel> _counterText;
    Core::CounterTweener _incrementTweener; ///< for a count that falls: the number on the screen rises
    Core::CounterTweener _decrementTweener;
    Engine::WiredEvent<> _incrementCompleted;

    Engine::Ref<LevelBuilder> _levelBuilder;
    Engine::Ref<CountedRequirementInstance> _instance;
    int _currentCount = 0; ///< what the number came to rest at
};

}
