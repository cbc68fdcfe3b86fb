/*
 * Registers the type; hits and removal work as in BaseStubHolder.
 */
#include "match3/mechanics/blockers/Blocker2X2Holder.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Blocker2X2Holder);

}
