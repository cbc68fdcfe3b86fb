#pragma once

#include "core/presentation/sound/AudioSourceProvider.h"

namespace Morvane::Core {

/// Always gives the sound on its own object.
class SingleAudioSourceProvider final : public AudioSourceProvider {
public:
    int GetCount() const override { return 1; }
    Engine::Ref<Engine::AudioSource> GetAudioSource() override;
    Engine::Ref<Engine::AudioSource> ElementAt(int) override { return GetAudioSource(); }
};

}
