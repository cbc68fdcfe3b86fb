/*
 * Registers a glove that is never in hand and ignores swaps.
 */
#include "match3/specials/GloveSystem.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GloveSystem);

}
