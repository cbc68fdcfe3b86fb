#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/sound/AudioSource.h"

namespace Morvane::Core {

/// Chooses the sound to play next.
class AudioSourceProvider : public BaseBehaviour {
public:
    virtual int GetCount() const = 0;
    /// May give another one each time.
    virtual Engine::Ref<Engine::AudioSource> GetAudioSource() = 0;
    /// None beyond the last one.
    virtual Engine::Ref<Engine::AudioSource> ElementAt(int index) = 0;
};

}
