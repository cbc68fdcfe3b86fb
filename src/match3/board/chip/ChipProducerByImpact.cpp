/*
 * Registers the behaviour with the engine and describes its two private fields, which have getters
 * but no setters.
 */
#include "match3/board/chip/ChipProducerByImpact.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipProducerByImpact);

void ChipProducerByImpact::Describe(Engine::TypeBuilder<ChipProducerByImpact>& type)
{
    type.Field("_producingChipTag", &ChipProducerByImpact::_producingChipTag)
        .Field("_helper", &ChipProducerByImpact::_helper);
}

}
