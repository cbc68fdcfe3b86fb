#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Game {

class FluffController;
class HapticComponentActivator;
class PetManager;
class TransformLimiter;

/// The head of an electric trimmer. It glides after the player's finger, more slowly through the fur, and cuts the
/// tufts on its way, one after another. The last few fall by themselves.
class Trimmer final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<Trimmer>& type);

    /// It reaches the long fur, and leaves it.
    Engine::Event<> TrimmingStarted;
    Engine::Event<> TrimmingFinished;
    /// The part of the tufts that is gone.
    Engine::Event<float> Progressed;

    /// Before that it neither moves nor cuts.
    void Activate() { _isActive = true; }
    bool IsDone() const { return _completeRatio > 0.999f; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnUpdate() override;
    void OnDisabled() override { ExitModel(); }

    /// The player holds it where there is something to cut.
    bool IsOnModel() const;
    void Glide(float seconds);
    void CheckFluffy();
    /// None within reach.
    Engine::Ref<FluffController> FindNearest() const;
    void UpdateProgress();
    const std::vector<Engine::Ref<FluffController>>& GetFluffs() const;
    void EnterModel();
    void ExitModel();

    Engine::Ref<Engine::Transform> _hand; ///< goes with the finger
    Engine::Ref<TransformLimiter> _transformLimiter; ///< at work while the head is not in the fur
    float _positioningSpeed = 5; ///< units in a second
    float _fluffSpeedRatio = 2; ///< how much slower it is in the fur
    float _threshold = 0.01f; ///< how near a tuft must be to the hand, for the head to be in the fur
    float _fluffDestroyDistance = 0.01f; ///< tufts that near to the cut one fall with it
    float _searchDistance = 0.1f; ///< how far the blades reach
    float _deltaPath = 0.1f; ///< the way from one cut to the next
    float _ratioForAutoWin = 0.9f; ///< from this part on the rest falls by itself
    Engine::Ref<HapticComponentActivator> _successfulTrimmingHaptic; ///< felt for each tuft that falls with another
    Engine::Ref<Core::AudioSystemPlayer> _trimmingSoundsPlayer;
    Engine::Ref<Engine::AudioSource> _activeSound;
    Engine::Ref<Engine::AudioSource> _trimmingSound;
    Engine::Ref<Core::AudioSystemPlayer> _trimmerStateChangingSoundsPlayer;
    Engine::Ref<Engine::AudioSource> _turningOnSound;
    Engine::Ref<Engine::AudioSource> _turningOffSound;

    Engine::Ref<PetManager> _petManager;
    size_t _startFluffCount = 0;
    float _completeRatio = 0;
    float _currentDeltaPath = 0; ///< still to go before the next cut
    bool _isActive = false;
    bool _isInModel = false;
};

}
