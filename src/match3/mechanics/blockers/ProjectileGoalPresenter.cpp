/*
 * Connects a goal that counts projectiles with the place on the screen where they fly. The hold on
 * the counting is handed on as the landing, so the counter waits for the flight.
 */
#include "match3/mechanics/blockers/ProjectileGoalPresenter.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/blockers/ProjectileComponent.h"
#include "match3/mechanics/blockers/ProjectileRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileGoalPresenter);

void ProjectileGoalPresenter::Describe(Engine::TypeBuilder<ProjectileGoalPresenter>& type)
{
    type.Field("_projectileTarget", &ProjectileGoalPresenter::_projectileTarget);
}

void ProjectileGoalPresenter::OnModelAttached()
{
    RequirementInstancePresenter::OnModelAttached();
    if (auto* goal = dynamic_cast<ProjectileRequirementInstance*>(GetSourceModel().Get()))
        goal->CounterIncrementing.Add(WhilePresenting(this), &ProjectileGoalPresenter::StartProjectile);
}

void ProjectileGoalPresenter::StartProjectile(ProjectileComponent& projectile, Core::Hold& counting)
{
    // The place is read once, at the start; a target that moves later is not followed.
    projectile.StartSequence(_projectileTarget->GetPosition(), counting);
}

}
