#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/sound/AudioSystemPlayer.h"

namespace Morvane::Game {

/// The voice of a pet: all its sounds go through one player, one at a time.
class PetSoundsController : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PetSoundsController>& type);

    void StopAllPetSounds() { _petAudioSystemPlayer->Stop(); }

protected:
    /// Nothing is heard while the component is off.
    void Play(const Engine::Ref<Engine::AudioSource>& sound);

private:
    Engine::Ref<Core::AudioSystemPlayer> _petAudioSystemPlayer;
};

}
