/*
 * Registers the type LoadingSequenceM3, which adds nothing to its base class.
 */
#include "game/services/levels/LoadingSequenceM3.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(LoadingSequenceM3);

}
