/*
 * Pairs each direction of a swap with a configurable sound of its own; both inline handlers hand
 * theirs to Play, which doesn't change the presenter and finds the player on its object.
 */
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

    void OnSwappingIn() { Play(_swapingInSound); }
    void OnSwappingBack() { Play(_swapingBackSound); }
    void Play(const Engine::Ref<Engine::AudioSource>& sound) const;

    Engine::Ref<Engine::AudioSource> _swapingInSound;
    Engine::Ref<Engine::AudioSource> _swapingBackSound;
};

}
