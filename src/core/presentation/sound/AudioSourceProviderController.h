#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/sound/AudioSourceProvider.h"

namespace Morvane::Core {

class AudioSystemPlayer;

/// Plays the sounds of a provider one after another on the player beside it, as the background music does.
class AudioSourceProviderController final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AudioSourceProviderController>& type);

    /// What plays goes on.
    void SetProvider(Engine::Ref<AudioSourceProvider> provider) { _provider = provider; }

    void Play();
    /// Unless something else was played on the player meanwhile.
    void PlayNext();
    void Stop();

private:
    void OnEnabled() override;
    void OnDisabled() override;

    bool IsValid() const { return IsActiveAndEnabled() && _provider; }
    AudioSystemPlayer& GetPlayer() const;

    Engine::Ref<AudioSourceProvider> _provider;

    Engine::Ref<Engine::AudioSource> _currentSource; ///< the last one that it has started
};

}
