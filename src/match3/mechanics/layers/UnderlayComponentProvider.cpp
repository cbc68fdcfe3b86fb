/*
 * Makes the underlay provider known to the type registry, nothing more.
 */
#include "match3/mechanics/layers/UnderlayComponentProvider.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(UnderlayComponentProvider);

}
