/*
 * Registers the concrete providers under their own names; the template they share is not
 * registered itself.
 */
#include "match3/specials/DefaultCombinationProvider.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipTag.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BombDefaultCombinationProvider);
REGISTER_TYPE(FireworkDefaultCombinationProvider);
REGISTER_TYPE(LineBreakerDefaultCombinationProvider);
REGISTER_TYPE(RainbowDefaultCombinationProvider);

}
