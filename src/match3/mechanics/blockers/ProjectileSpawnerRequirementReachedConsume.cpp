#include "match3/mechanics/blockers/ProjectileSpawnerRequirementReachedConsume.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/mechanics/blockers/ProjectileRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileSpawnerRequirementReachedConsume);

void ProjectileSpawnerRequirementReachedConsume::Describe(
    Engine::TypeBuilder<ProjectileSpawnerRequirementReachedConsume>& type)
{
    type.Field("_impactType", &ProjectileSpawnerRequirementReachedConsume::_impactType);
}

void ProjectileSpawnerRequirementReachedConsume::InjectDependencies(Core::DependencyContainer& container)
{
    _goalsSystem = container.Resolve<IGoalsSystem>();
}

void ProjectileSpawnerRequirementReachedConsume::OnStart()
{
    const auto& chip = *GetObject().Get<ChipComponent>();
    for (const auto& goal : _goalsSystem->GetGoals())
        if (const auto* counting = dynamic_cast<ProjectileRequirementInstance*>(goal.get());
            counting && counting->IsRequirementChip(chip))
            goal->Reached.Add(this, &ProjectileSpawnerRequirementReachedConsume::OnRequirementReached);
}

void ProjectileSpawnerRequirementReachedConsume::OnRequirementReached(RequirementInstance&)
{
    auto& chip = *GetObject().Get<ChipComponent>();
    if (chip.GetCell() && !chip.Impacts.IsConsumed())
        chip.Impacts.ScheduleConsumption(_impactType)->Perform();
}

}
