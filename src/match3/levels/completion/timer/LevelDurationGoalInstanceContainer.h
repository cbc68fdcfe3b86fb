#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "match3/levels/requirements/IGoalsSystem.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CountedRequirement;
class LevelDurationContainer;

/// Wins the level when its time is up: bound as the goals of a level that has no others.
class LevelDurationGoalInstanceContainer final : public Core::BaseBehaviour,
                                                 public Core::IInjectable,
                                                 public Core::IInitable,
                                                 public Core::IDisposable,
                                                 public Core::IObjectLifetimeOrderProvider,
                                                 public IGoalsSystem {
public:
    /// The one goal.
    const Goals& GetGoals() const override { return _goals; }

private:
    /// Before everybody who asks for goals in his own `Init`.
    Core::LifetimeOrder GetOrder() const override { return Core::LifetimeOrder::AskedInInit; }
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    Engine::Ref<LevelDurationContainer> _duration;
    Engine::Ref<Core::Instantiator> _instantiator;
    std::shared_ptr<CountedRequirement> _goal;
    Goals _goals;
};

}
