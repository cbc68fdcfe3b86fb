#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/Event.h"
#include "engine/input/Pointer.h"
#include "game/care/CareTool.h"

namespace Morvane::Engine {
class ParticleSystem;
}

namespace Morvane::Game {

class PetManager;

/// A hair dryer that blows while the player presses anywhere. Its way round the pet is the clip of its animator, which
/// stands still meanwhile.
class DryerController final : public CareTool, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<DryerController>& type);

    Engine::Event<> TapStarted;
    Engine::Event<> TapFinished;
    /// Each frame in which it blows.
    Engine::Event<> Progressed;

    /// The part of its way that it has gone.
    float GetProgress() const;

    /// Fingers that are down already don't count.
    Engine::Routine Show() override;
    void PutDown() override;
    Engine::Routine Hide() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnUpdate() override;
    void OnDisabled() override { PutDown(); }

    void OnPressed();
    void OnReleased();
    void Blow(bool isBlowing);

    std::string _dryingStateBoolName; ///< of the pet's animator
    Engine::Ref<Engine::ParticleSystem> _airFlow;
    Engine::Ref<Core::AudioSystemPlayer> _audioSystemPlayer;

    Engine::Ref<PetManager> _petManager;
    Engine::Ref<Engine::Animator> _petAnimator;
    bool _isBlowing = false;
};

}
