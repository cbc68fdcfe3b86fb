#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

/// Sounds swaps. Sits beside the swap system and a player.
class SwapSystemSoundsPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SwapSystemSoundsPresenter>& type);

private:
    void OnEnabled() override;

    // Each plays the sound that the other one is named after: so the scenes have them.
    void OnSwappingIn() { Play(_swapingBackSound); }
    void OnSwappingBack() { Play(_swapingInSound); }
    void Play(const Engine::Ref<Engine::AudioSource>& sound) const;

    Engine::Ref<Engine::AudioSource> _swapingInSound;
    Engine::Ref<Engine::AudioSource> _swapingBackSound;
};

}
