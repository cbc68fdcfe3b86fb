/*
 * Makes the cat's sounds known to the engine under fixed names: seven audio sources to be filled
 * in by the content, and seven operations for it to call. The playing itself is done by the
 * one-line methods in the header.
 */
#include "game/pet/CatSoundsController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(CatSoundsController);

void CatSoundsController::Describe(Engine::TypeBuilder<CatSoundsController>& type)
{
    // Content finds fields and operations by these strings, not by the C++ names, so a member can
    // be renamed freely as long as its string stays.
    type.Base<PetSoundsController>()
        .Field("_scratchingSound", &CatSoundsController::_scratchingSound)
        .Field("_interactionSound", &CatSoundsController::_interactionSound)
        .Field("_shakeSound", &CatSoundsController::_shakeSound)
        .Field("_playingSound", &CatSoundsController::_playingSound)
        .Field("_licksSound", &CatSoundsController::_licksSound)
        .Field("_voiceSound", &CatSoundsController::_voiceSound)
        .Field("_sadVoiceSound", &CatSoundsController::_sadVoiceSound)
        .Operation("PlayPetPlaying", &CatSoundsController::PlayPetPlaying)
        .Operation("PlayPetVoice", &CatSoundsController::PlayPetVoice)
        .Operation("PlayPetSadVoice", &CatSoundsController::PlayPetSadVoice)
        .Operation("PlayPetLicking", &CatSoundsController::PlayPetLicking)
        .Operation("PlayScratching", &CatSoundsController::PlayScratching)
        .Operation("PlayWetShaking", &CatSoundsController::PlayWetShaking)
        .Operation("PlayInteractionSounds", &CatSoundsController::PlayInteractionSounds);
}

}
