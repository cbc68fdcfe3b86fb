/*
 * Gives every sound of the cat a method without parameters, so that it can be called as a named
 * operation. Each hands one audio source to Play of the base class, and nothing else is remembered
 * here.
 */
#pragma once

#include "game/pet/PetSoundsController.h"

namespace Morvane::Game {

/// What a pet can be heard doing. Its animations and other events of the content call it.
class CatSoundsController final : public PetSoundsController {
public:
    static void Describe(Engine::TypeBuilder<CatSoundsController>& type);

    void PlayPetPlaying() { Play(_playingSound); }
    void PlayPetVoice() { Play(_voiceSound); }
    void PlayPetSadVoice() { Play(_sadVoiceSound); }
    void PlayPetLicking() { Play(_licksSound); }
    void PlayScratching() { Play(_scratchingSound); }
    void PlayWetShaking() { Play(_shakeSound); }
    // Plays a single source like the others, in spite of the plural name.
    void PlayInteractionSounds() { Play(_interactionSound); }

private:
    Engine::Ref<Engine::AudioSource> _scratchingSound;
    Engine::Ref<Engine::AudioSource> _interactionSound;
    Engine::Ref<Engine::AudioSource> _shakeSound;
    Engine::Ref<Engine::AudioSource> _playingSound;
    Engine::Ref<Engine::AudioSource> _licksSound;
    Engine::Ref<Engine::AudioSource> _voiceSound;
    Engine::Ref<Engine::AudioSource> _sadVoiceSound;
};

}
