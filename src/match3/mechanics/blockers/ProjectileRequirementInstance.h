#pragma once

#include "match3/mechanics/blockers/StubHolderRequirementInstance.h"

namespace Morvane::Match3 {

class ProjectileComponent;

/// Counts each projectile when it lands.
class ProjectileRequirementInstance final : public StubHolderRequirementInstance {
public:
    using StubHolderRequirementInstance::StubHolderRequirementInstance;

    /// A projectile counts as soon as everybody has let go. Those that the goal does not need any more are not shown.
    Engine::Event<ProjectileComponent&, Core::Hold& /*counting*/> CounterIncrementing;

private:
    void OnChipGenerated(ChipComponent& chip, GenerationSource source) override;
    void Listen(BaseStubHolder& holder) override;
    void OnProjectileSpawned(ProjectileComponent& projectile);
};

}
