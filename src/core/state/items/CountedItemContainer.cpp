/*
 * Registers the list type; its behaviour comes from the base template.
 */
#include "core/state/items/CountedItemContainer.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CountedItemContainer);

}
