/*
 * Registers the id types for rooms and places with the engine.
 */
#include "game/rooms/RoomIds.h"

namespace Morvane::Game {

REGISTER_TYPE(RoomId);
REGISTER_TYPE(PetTransformId);
REGISTER_TYPE(PetTransformsIdContainer);

}
