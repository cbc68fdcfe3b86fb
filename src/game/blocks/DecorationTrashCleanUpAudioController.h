/*
 * One method without parameters for each sound, so that a caller needs just a name and no sound of
 * its own. They differ in the field that they give to Play, which holds the single call to the
 * player.
 */
#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {
// A declaration is enough here, as this header just holds references.
class AudioSystemPlayer;
}

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Game {

/// What is heard while a decoration is cleaned. Its animations call these.
class DecorationTrashCleanUpAudioController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<DecorationTrashCleanUpAudioController>& type);

    void PlayCarpetSound() { Play(_carpetSound); }
    void PlayBrushJumpSound() { Play(_brushJumpSound); }
    void PlayBrushCleanWindowSound() { Play(_brushCleanWindowSound); }
    void PlayBrushWhooshSound() { Play(_brushWhooshSound); }
    void PlayCleanSound() { Play(_brushCleanSound); }

private:
    using Sound = Engine::Ref<Engine::AudioSource>;

    void Play(const Sound& sound) const;

    // All five sounds go through this one player.
    Engine::Ref<Core::AudioSystemPlayer> _decorationsAudioSystemPlayer;
    Sound _carpetSound;
    Sound _brushJumpSound;
    Sound _brushCleanWindowSound;
    Sound _brushWhooshSound;
    Sound _brushCleanSound;
};

}
