/*
 * Registers the three concrete initializers; their behaviour is in the template they derive from.
 */
#include "match3/specials/boosters/BoosterSystemItemPresenterInitializers.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HammerSystemItemPresenterInitializer);
REGISTER_TYPE(GloveSystemItemPresenterInitializer);
REGISTER_TYPE(BoxGlovesSystemItemPresenterInitializer);

}
