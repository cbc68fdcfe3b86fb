/*
 * Registers the type of the group, which adds no fields.
 */
#include "engine/graphics/SortingGroup.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(SortingGroup);

}
