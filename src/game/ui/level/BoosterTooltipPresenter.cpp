/*
 * Registers the booster tooltip, which adds nothing to its base.
 */
#include "game/ui/level/BoosterTooltipPresenter.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(BoosterTooltipPresenter);

}
