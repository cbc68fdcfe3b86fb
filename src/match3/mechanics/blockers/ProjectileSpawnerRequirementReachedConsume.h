#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ChipComponent;
class IGoalsSystem;

/// Takes a chip off the board as soon as nobody needs any more of what it gives away. What remains of it lies in its
/// cell until the board goes.
class ProjectileSpawnerRequirementReachedConsume final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ProjectileSpawnerRequirementReachedConsume>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void OnRequirementReached();
    void ShowRemains(ChipComponent& chip) const;

    ImpactTypeRef _impactType;
    Engine::Ref<Engine::SceneObject> _remains; ///< in place of the chip's view; may be none

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<IGoalsSystem> _goalsSystem;
};

}
