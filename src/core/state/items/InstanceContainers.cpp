/*
 * Registers the four instance containers with the type system; their behaviour comes from the
 * shared template.
 */
#include "core/state/items/InstanceContainers.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CountedItemInstanceContainer);
REGISTER_TYPE(PriceInstanceContainer);
REGISTER_TYPE(ProductPackInstanceContainer);
REGISTER_TYPE(RewardInstanceContainer);

}
