/*
 * Registers the mask type, which adds no fields of its own.
 */
#include "engine/ui/RectMask.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(RectMask);

}
