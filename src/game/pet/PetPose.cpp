/*
 * Registers PetPose and describes its values as named fields: six turns of bones first, then eight
 * plain numbers.
 */
#include "game/pet/PetPose.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetPose);

void PetPose::Describe(Engine::TypeBuilder<PetPose>& type)
{
    // The strings are separate from the member names, so renaming a member does not rename its
    // field.
    type.Field("chest", &PetPose::Chest)
        .Field("head", &PetPose::Head)
        .Field("ears", &PetPose::Ears)
        .Field("legLeft", &PetPose::LegLeft)
        .Field("legRight", &PetPose::LegRight)
        .Field("tail", &PetPose::Tail)
        .Field("life", &PetPose::Life)
        .Field("closed", &PetPose::Closed)
        .Field("enjoying", &PetPose::Enjoying)
        .Field("happy", &PetPose::Happy)
        .Field("sad", &PetPose::Sad)
        .Field("laughing", &PetPose::Laughing)
        .Field("open", &PetPose::Open)
        .Field("playful", &PetPose::Playful);
}

}
