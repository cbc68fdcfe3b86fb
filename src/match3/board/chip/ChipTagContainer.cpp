/*
 * Registers the tag list as an asset type and describes its single field.
 */
#include "match3/board/chip/ChipTagContainer.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTagContainer);

void ChipTagContainer::Describe(Engine::TypeBuilder<ChipTagContainer>& type)
{
    type.Field("_objects", &ChipTagContainer::_objects);
}

}
