#include "core/state/items/CountedItemContainer.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CountedItemContainer);

void CountedItemContainer::Describe(Engine::TypeBuilder<CountedItemContainer>& type)
{
    type.Field("_objects", &CountedItemContainer::_objects);
}

}
