/*
 * Queues a projectile for each point of a hit and lets them out one by one. OnImpacting fills the
 * queue and starts Release() if it is not running; Release() empties it with a pause after each.
 * OnImpact locks the end of a consuming impact meanwhile, and Cancel() lets it go.
 */
#include "match3/mechanics/blockers/ProjectileSpawnerComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Random.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/blockers/ProjectileComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileSpawnerComponent);

void ProjectileSpawnerComponent::Describe(Engine::TypeBuilder<ProjectileSpawnerComponent>& type)
{
    type.Field("_delayBetweenProjectilesSpawning", &ProjectileSpawnerComponent::_delayBetweenProjectilesSpawning)
        .Field("_spawnOffset", &ProjectileSpawnerComponent::_spawnOffset)
        .Field("_randomizeProjectiles", &ProjectileSpawnerComponent::_randomizeProjectiles)
        .Field("_projectilePrefabs", &ProjectileSpawnerComponent::_projectilePrefabs)
        .Field("_impactPriority", &ProjectileSpawnerComponent::_impactPriority);
}

void ProjectileSpawnerComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void ProjectileSpawnerComponent::OnWake()
{
    auto& chip = *GetObject().Get<ChipComponent>();
    chip.Impacts.Impacting.Add(this, &ProjectileSpawnerComponent::OnImpacting);
    chip.Impacts.AddController(*this);
}

/// What a hit really takes counts. A chip that takes no damage gives away as much as it was hit.
void ProjectileSpawnerComponent::OnImpacting(
    ChipComponent& chip, const ImpactTypeRef&, int impactValue, int receivedImpactValue)
{
    const int count = receivedImpactValue > 0 ? receivedImpactValue : impactValue;
    // Counts down, so the highest health comes first: with 2 reported by GetHealth() and a count
    // of 2, the prefabs for 4 and then 3 are queued.
    for (int left = count; left > 0; --left)
        _toSpawn.push_back(ChoosePrefab(chip.Impacts.GetHealth() + left));
    // A running release takes the new entries too, so there is one at a time.
    if (!_releasing.IsRunning())
        _releasing = Start(Release());
}

ProjectileSpawnerComponent::Prefab ProjectileSpawnerComponent::ChoosePrefab(int health) const
{
    const int count = int(_projectilePrefabs.size());
    // Health beyond the list has no prefab of its own. With 3 prefabs, health 3 takes index 2, and
    // health 4 leaves it to chance.
    const bool isRandom = _randomizeProjectiles || health > count;
    return _projectilePrefabs.at(size_t(isRandom ? Engine::Random::Range(0, count) : health - 1));
}

Engine::Routine ProjectileSpawnerComponent::Release()
{
    // Asked again after each pause, so later hits prolong the same run.
    while (!_toSpawn.empty()) {
        const auto prefab = _toSpawn.front();
        _toSpawn.pop_front();
        // Without a listener the entry is dropped, but its pause is still kept.
        if (!ProjectileSpawned.IsEmpty())
            ProjectileSpawned.Raise(*_instantiator->Instantiate(prefab, GetTransform().GetPosition() + _spawnOffset));
        co_await Engine::Seconds(_delayBetweenProjectilesSpawning);
    }
    _releasing = {}; // what is released may bring the next hit at once
    Cancel();
}

IImpactController::Answer ProjectileSpawnerComponent::OnImpact(
    ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    // Only a consumed chip has to wait, and only while something is still coming out.
    if (chip.Impacts.IsConsumed() && _releasing.IsRunning())
        _consumption = impactEnd.Lock();
    return Answer::Continue;
}

}
