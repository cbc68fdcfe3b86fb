#include "engine/graphics/SortingGroup.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(SortingGroup);

void SortingGroup::Describe(TypeBuilder<SortingGroup>& type) { type.Base<SortedPart>(); }

}
