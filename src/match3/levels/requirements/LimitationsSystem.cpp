/*
 * Registers LimitationsSystem as an engine type; its behaviour lives in its header and base class.
 */
#include "match3/levels/requirements/LimitationsSystem.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LimitationsSystem);

}
