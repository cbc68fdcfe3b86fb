/*
 * Ties the private settings fields to names through which the type builder can reach them.
 */
#include "match3/board/chip/ChipComponentSettings.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipComponentSettings);

void ChipComponentSettings::Describe(Engine::TypeBuilder<ChipComponentSettings>& type)
{
    // The class has no setters, so a field missing here would keep its header default, for example
    // 1000 for _requiredMoveWeight.
    type.Field("_isMovable", &ChipComponentSettings::_isMovable)
        .Field("_canBeShuffled", &ChipComponentSettings::_canBeShuffled)
        .Field("_canFall", &ChipComponentSettings::_canFall)
        .Field("_impactTypes", &ChipComponentSettings::_impactTypes)
        .Field("_baseMoveWeight", &ChipComponentSettings::_baseMoveWeight)
        .Field("_requiredMoveWeight", &ChipComponentSettings::_requiredMoveWeight)
        .Field("_helper", &ChipComponentSettings::_helper)
        .Field("_chipTagSet", &ChipComponentSettings::_chipTagSet);
}

}
