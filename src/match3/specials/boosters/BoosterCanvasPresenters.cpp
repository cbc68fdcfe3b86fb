/*
 * Registers the three concrete canvas presenters as types of the engine.
 */
#include "match3/specials/boosters/BoosterCanvasPresenters.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HammerCanvasPresenter);
REGISTER_TYPE(GloveCanvasPresenter);
REGISTER_TYPE(BoxGlovesCanvasPresenter);

}
