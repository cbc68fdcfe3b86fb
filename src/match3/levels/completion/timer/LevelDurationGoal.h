#pragma once

#include "match3/levels/requirements/CountedRequirement.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Match3 {

class LevelDurationContainer;
class LevelDurationTimer;

/// To play until so many seconds are over, which wins the level: as its only goal, or as what bounds it.
class LevelDurationGoal final : public CountedRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

class LevelDurationGoalInstance final : public RequirementInstance {
public:
    using RequirementInstance::RequirementInstance;

    bool IsReaching() const override { return !_timeIsUp; }
    bool IsReached() const override { return _timeIsUp; }
    bool IsStable() const override { return true; }
    bool IsEnabled() const override { return false; }
    float GetNormalizedProgress() const override { return 0; }
    void SetReached() override;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

private:
    Engine::Ref<LevelDurationContainer> _duration;
    Engine::Ref<LevelDurationTimer> _timer;
    bool _timeIsUp = false;
};

}
