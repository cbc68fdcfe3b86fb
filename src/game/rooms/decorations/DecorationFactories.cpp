/*
 * Registers the three template maps, whose lookup code lives in their shared base.
 */
#include "game/rooms/decorations/DecorationFactories.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DecorationPrefabsFactory);
REGISTER_TYPE(DecorationSkinPrefabsFactory);
REGISTER_TYPE(DecorationSkinModelFactory);

}
