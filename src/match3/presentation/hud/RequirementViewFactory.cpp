/*
 * Registers the factory type; its behaviour is all inherited.
 */
#include "match3/presentation/hud/RequirementViewFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RequirementViewFactory);

}
