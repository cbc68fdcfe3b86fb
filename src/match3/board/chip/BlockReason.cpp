/*
 * Registers the block reason with the engine's type system.
 */
#include "match3/board/chip/BlockReason.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BlockReason);

}
