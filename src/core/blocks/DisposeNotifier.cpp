/*
 * Registers the two notifiers, which pass their scene object to listeners.
 */
#include "core/blocks/DisposeNotifier.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DisposeNotifier);
REGISTER_TYPE(DestroyNotifier);

}
