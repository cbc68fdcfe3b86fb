/*
 * Gives modifiers a default CreateModifierState that throws, so a kind that wants saved state must
 * override it.
 */
#include "game/pet/PetModifier.h"

#include "engine/Error.h"
#include "game/pet/PetModifierState.h"

namespace Morvane::Game {

REGISTER_TYPE(PetModifier);
REGISTER_TYPE(PetModifiersContainer);

std::shared_ptr<PetModifierState> PetModifier::CreateModifierState(Core::Instantiator&)
{
    throw Engine::NotImplementedError("This modifier is not using sync!");
}

}
