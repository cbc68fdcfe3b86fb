/*
 * Declares a listener that turns glove events into sounds. Each handler passes its own sound to
 * Play, which holds the one check for an unset sound.
 */
#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

/// The sounds of the boxing glove beside it.
class BoxGloveSoundsPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BoxGloveSoundsPresenter>& type);

private:
    using Sound = Engine::Ref<Engine::AudioSource>;

    void OnWake() override;
    void OnStarted() { Play(_boxGloveOnSound); }
    void OnHit() { Play(_boxGloveHitSound); }
    void OnDrawnBack() { Play(_boxGloveOffSound); }
    void Play(const Sound& sound) const;

    Sound _boxGloveOnSound;
    Sound _boxGloveHitSound;
    Sound _boxGloveOffSound;
};

}
