#pragma once

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "game/care/CareTool.h"

namespace Morvane::Engine {
class ParticleSystem;
}

namespace Morvane::Game {

/// A dropper that flies by itself and lets a drop fall when it is told to.
class DropperController final : public CareTool {
public:
    static void Describe(Engine::TypeBuilder<DropperController>& type);

    /// In the world; it keeps its depth.
    Engine::Routine FlyTo(Engine::Vector2 place);
    /// Ends when the drop has fallen.
    Engine::Routine MakeDrop();

    void PutDown() override { }

private:
    std::string _dropHealTriggerName = "DropHeal";
    float _flightTime = 0; ///< seconds, as all times
    float _dropTime = 0.3f;
    Engine::Ref<Engine::ParticleSystem> _splash;
    int _splashDropsCount = 8;
    Engine::Ref<Core::AudioSystemPlayer> _audioSystemPlayer;
};

}
