/*
 * Declares a provider that takes turns among other providers.
 */
#pragma once

#include "core/presentation/sound/AudioSourceProvider.h"

#include <vector>

namespace Morvane::Core {

/// Gives its sounds in turn.
class AudioSourceListProvider final : public AudioSourceProvider {
public:
    static void Describe(Engine::TypeBuilder<AudioSourceListProvider>& type);

    int GetCount() const override { return int(_children.size()); }
    Engine::Ref<Engine::AudioSource> GetAudioSource() override;
    Engine::Ref<Engine::AudioSource> ElementAt(int index) override;

private:
    // Each child chooses its own sound, so a list within this list moves its own turn on as well.
    std::vector<Engine::Ref<AudioSourceProvider>> _children;

    size_t _currentIndex = 0;
};

}
