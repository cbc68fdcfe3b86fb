#pragma once

#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Core {
class Hold;
}

namespace Morvane::Match3 {

class ProjectileComponent;

/// Lets projectiles fly to the view of their goal. Does nothing for other goals.
class ProjectileGoalPresenter final : public RequirementInstancePresenter {
public:
    static void Describe(Engine::TypeBuilder<ProjectileGoalPresenter>& type);

private:
    void OnModelAttached() override;
    void UpdateModel() override { }

    void StartProjectile(ProjectileComponent& projectile, Core::Hold& counting);

    Engine::Ref<Engine::Transform> _projectileTarget;
};

}
