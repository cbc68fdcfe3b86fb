/*
 * Registers a marker component without data or behaviour of its own.
 */
#include "match3/levels/LevelRoot.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelRoot);

}
