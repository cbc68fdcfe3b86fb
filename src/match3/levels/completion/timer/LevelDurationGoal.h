#pragma once

#include "match3/levels/requirements/Requirement.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Match3 {

/// To play until the time is up. Levels don't list it: it belongs to the timer.
class LevelDurationGoal final : public Requirement {
public:
    static void Describe(Engine::TypeBuilder<LevelDurationGoal>& type);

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

private:
    bool _timeIsUp = false;
};

}
