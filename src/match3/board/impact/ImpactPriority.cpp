/*
 * Registers the priority asset and binds its one number to content.
 */
#include "match3/board/impact/ImpactPriority.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ImpactPriority);

void ImpactPriority::Describe(Engine::TypeBuilder<ImpactPriority>& type)
{
    type.Field("_value", &ImpactPriority::_value);
}

}
