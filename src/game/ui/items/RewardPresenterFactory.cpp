/*
 * Registers the reward view factory, whose behaviour comes wholly from its base.
 */
#include "game/ui/items/RewardPresenterFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(RewardPresenterFactory);

}
