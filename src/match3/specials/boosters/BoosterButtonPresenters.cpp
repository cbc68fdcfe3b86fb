/*
 * Registers the three concrete booster buttons as types of the engine.
 */
#include "match3/specials/boosters/BoosterButtonPresenters.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HammerButtonPresenter);
REGISTER_TYPE(GloveButtonPresenter);
REGISTER_TYPE(BoxGlovesButtonPresenter);

}
