/*
 * Passes sounds on to one audio player, but only while the component is active and enabled;
 * stopping works in either case, so a sound begun earlier can still be ended.
 */
#include "game/pet/PetSoundsController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

void PetSoundsController::Describe(Engine::TypeBuilder<PetSoundsController>& type)
{
    type.Field("_petAudioSystemPlayer", &PetSoundsController::_petAudioSystemPlayer)
        .Operation("StopAllPetSounds", &PetSoundsController::StopAllPetSounds);
}

void PetSoundsController::Play(const Engine::Ref<Engine::AudioSource>& sound)
{
    if (IsActiveAndEnabled())
        _petAudioSystemPlayer->Play(sound);
}

}
