#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/presenters/IPresenter.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Match3 {

/// At the top of the view of a goal or limitation: by this it is found.
class RequirementInstanceRootPresenter : public Core::BaseBehaviour, public Core::IPresenter<RequirementInstance> {
public:
    static void Describe(Engine::TypeBuilder<RequirementInstanceRootPresenter>& type);

    void Initialize(RequirementInstance& instance) override { _requirementInstance = instance; }
    const Engine::Ref<RequirementInstance>& GetRequirementInstance() const { return _requirementInstance; }
    /// Where things that leave the view begin to fly.
    Engine::Transform& GetProjectileOrigin() const;

private:
    Engine::Ref<Engine::Transform> _projectileOrigin; ///< the view's own place without one
    Engine::Ref<RequirementInstance> _requirementInstance;
};

}
