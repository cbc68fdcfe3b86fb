#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class Animator;
class ParticleSystem;
}

namespace Morvane::Game {

/// Lets a pet nod off when the player has done nothing for a while, and wake when he is back.
class PetDozing final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PetDozing>& type);

    /// Called by the animation of its sleep.
    void Dream();

private:
    void OnEnabled() override { _secondsAlone = 0; }
    void OnUpdate() override;
    void OnApplicationFocused(bool isFocused) override { _isWatched = isFocused; }

    Engine::Ref<Engine::Animator> _animator;
    std::string _paramName = "Dozing";
    Engine::Ref<Engine::ParticleSystem> _dreams;
    float _secondsAwake = 30;

    float _secondsAlone = 0;
    bool _isWatched = true;
};

}
