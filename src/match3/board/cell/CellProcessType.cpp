/*
 * Registers the process type with the engine's type system.
 */
#include "match3/board/cell/CellProcessType.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CellProcessType);

}
