#include "match3/levels/completion/timer/LevelDurationGoal.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationGoal);

void LevelDurationGoal::Describe(Engine::TypeBuilder<LevelDurationGoal>& type) { type.Base<Requirement>(); }

std::shared_ptr<RequirementInstance> LevelDurationGoal::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<LevelDurationGoalInstance>(*this);
}

void LevelDurationGoalInstance::SetReached()
{
    _timeIsUp = true;
    OnChanged(Requirement::ModificationType::Changed);
}

}
