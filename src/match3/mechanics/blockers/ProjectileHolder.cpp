/*
 * Registers the blocker's type and describes its lid flag on top of the base's fields.
 */
#include "match3/mechanics/blockers/ProjectileHolder.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileHolder);

void ProjectileHolder::Describe(Engine::TypeBuilder<ProjectileHolder>& type)
{
    type.Base<BaseStubHolder>().Field("_hasLid", &ProjectileHolder::_hasLid);
}

}
