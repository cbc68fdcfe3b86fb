/*
 * Registers the pet id and its container as engine types.
 */
#include "game/pet/PetId.h"

namespace Morvane::Game {

REGISTER_TYPE(PetId);
REGISTER_TYPE(PetsContainer);

}
