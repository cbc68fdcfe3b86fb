/*
 * Links a view to the goal or limitation that it shows, and gives the point from which things fly
 * off it.
 */
#include "match3/presentation/hud/RequirementInstanceRootPresenter.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RequirementInstanceRootPresenter);

void RequirementInstanceRootPresenter::Describe(Engine::TypeBuilder<RequirementInstanceRootPresenter>& type)
{
    type.Field("_projectileOrigin", &RequirementInstanceRootPresenter::_projectileOrigin);
}

Engine::Transform& RequirementInstanceRootPresenter::GetProjectileOrigin() const
{
    // Falling back on its own transform lets callers use the result without a null check.
    return _projectileOrigin ? *_projectileOrigin : GetTransform();
}

}
