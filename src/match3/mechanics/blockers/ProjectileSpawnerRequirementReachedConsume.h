#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Match3 {

class IGoalsSystem;
class RequirementInstance;

/// Takes a chip off the board as soon as nobody needs any more of what it gives away.
class ProjectileSpawnerRequirementReachedConsume final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ProjectileSpawnerRequirementReachedConsume>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void OnRequirementReached(RequirementInstance& goal);

    ImpactTypeRef _impactType;

    Engine::Ref<IGoalsSystem> _goalsSystem;
};

}
