#include "game/pet/PetId.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetId);

}
