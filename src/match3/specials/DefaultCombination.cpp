#include "match3/specials/DefaultCombination.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BombDefaultCombination);
REGISTER_TYPE(FireworkDefaultCombination);
REGISTER_TYPE(LineBreakerDefaultCombination);

/// The matches of the swap may have taken the chip already.
Combination::Impacts DefaultCombination::ScheduleImpact()
{
    if (!GetSource() || !GetSource()->GetCell())
        return {};
    return { GetSource()->Impacts.ScheduleActivation() };
}

}
