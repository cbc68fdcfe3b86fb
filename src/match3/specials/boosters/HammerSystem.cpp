/*
 * Only registers the type; the class defines its behaviour inline.
 */
#include "match3/specials/boosters/HammerSystem.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HammerSystem);

}
