/*
 * Only registers the type, which adds nothing to its base.
 */
#include "core/state/items/TransformLookupId.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(TransformLookupId);

}
