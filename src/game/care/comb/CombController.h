#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "game/care/DraggedTool.h"

namespace Morvane::Engine {
class ParticleSystem;
}

namespace Morvane::Game {

class PetManager;

/// A comb that draws loose hair out of the pet's fur. The pet's skin must be there.
class CombController final : public DraggedTool, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CombController>& type);

    /// How much smoother the fur has become.
    Engine::Event<float> Progressed;

    Engine::Routine Hide() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnTransform() override;
    void OnTransformComplete() override { _audioSystemPlayer->Stop(); }

    Engine::Ref<Engine::Transform> _comb; ///< its teeth
    Engine::Ref<Engine::ParticleSystem> _furParticles;
    Engine::Ref<Core::AudioSystemPlayer> _audioSystemPlayer;
    float _progressSpeed = 0.05f; ///< for each unit of its way through the fur
    float _hidingTime = 0; ///< seconds for the way back to its place

    Engine::Ref<PetManager> _petManager;
};

}
