/*
 * Lets a chip's hits give off projectiles over time instead of all at once. The impact callbacks
 * and the releasing routine share the queue, the routine's handle and the hold, so a change to one
 * of them has to keep the others in step.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Routine.h"
#include "engine/Vector.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/mechanics/blockers/IProjectileSource.h"

#include <deque>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// A chip that gives something away with each hit. A consumed one leaves its cell when the last thing is out.
class ProjectileSpawnerComponent final : public Core::BaseBehaviour,
                                         public IImpactController,
                                         public IProjectileSource,
                                         public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ProjectileSpawnerComponent>& type);

private:
    using Prefab = Engine::Ref<ProjectileComponent>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    // A disabled component must not hold back the end of its chip.
    void OnDisabled() override { Cancel(); }

    const ImpactPriority& GetPriority() const override { return _impactPriority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    // Also called whenever a release ends, whether or not a hold is kept.
    void Cancel() override { _consumption = {}; }
    void ForceDestroy() override { }

    void OnImpacting(ChipComponent& chip, const ImpactTypeRef& type, int impactValue, int receivedImpactValue);
    Prefab ChoosePrefab(int health) const;
    Engine::Routine Release();

    // In seconds; the pause follows the last projectile too.
    float _delayBetweenProjectilesSpawning = 0.1f;
    Engine::Vector3 _spawnOffset;
    // Even when this is off, chance decides for health above the number of prefabs.
    bool _randomizeProjectiles = false;
    std::vector<Prefab> _projectilePrefabs; ///< by the health that is lost, from 1
    ImpactPriority _impactPriority;

    Engine::Ref<Core::Instantiator> _instantiator;
    // Filled at the back by OnImpacting, emptied at the front by Release().
    std::deque<Prefab> _toSpawn;
    // Cleared by Release() itself before it lets the chip go.
    Engine::RoutineHandle _releasing;
    // The locked end of the impact that consumed the chip, or empty.
    Core::Hold _consumption;
};

}
