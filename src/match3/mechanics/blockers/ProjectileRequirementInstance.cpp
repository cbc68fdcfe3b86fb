/*
 * Adds one to a goal for each projectile that its sources throw. Sources are found on generated
 * chips and below the holders, and both lead to OnProjectileSpawned, which either opens a change
 * of the counter or disposes of the projectile.
 */
#include "match3/mechanics/blockers/ProjectileRequirementInstance.h"

#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"
#include "match3/mechanics/blockers/IProjectileSource.h"
#include "match3/mechanics/blockers/ProjectileComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileRequirementInstance);

/// Some chips release things by themselves.
void ProjectileRequirementInstance::OnChipGenerated(ChipComponent& chip, GenerationSource source)
{
    StubHolderRequirementInstance::OnChipGenerated(chip, source);
    const auto spawner = IsRequirementChip(chip) ? chip.GetObject().Get<IProjectileSource>() : nullptr;
    if (spawner)
        spawner->ProjectileSpawned.Add(this, &ProjectileRequirementInstance::OnProjectileSpawned);
}

void ProjectileRequirementInstance::Listen(BaseStubHolder& holder)
{
    if (const auto source = holder.GetObject().GetInChildren<IProjectileSource>())
        source->ProjectileSpawned.Add(this, &ProjectileRequirementInstance::OnProjectileSpawned);
}

void ProjectileRequirementInstance::OnProjectileSpawned(ProjectileComponent& projectile)
{
    // An empty hold means that this projectile is not needed, either because enough are under way
    // or because no change was started.
    auto counting = IsReachingOrReached() ? Core::Hold() : StartCounterChange(GetCounter() + 1);
    if (!counting) {
        GetInstantiator().DisposeGameObject(projectile.GetObject());
        return;
    }
    CounterIncrementing.Raise(projectile, counting);
    // If no listener has kept the hold, the projectile counts right here.
    counting.Release();
}

}
