/*
 * Registers the overlay provider as a type; its behaviour is inherited.
 */
#include "match3/mechanics/layers/OverlayComponentProvider.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OverlayComponentProvider);

}
