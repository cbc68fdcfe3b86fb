/*
 * Joins a particle start handler to haptics: the base class supplies the moment, this class the
 * effect.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/ParticleStartHandler.h"
#include "match3/board/impact/HapticType.h"

namespace Morvane::Game {

class HapticSystem;

/// Lets the player feel a preset effect with the first particles.
class ParticleHaptic final : public Core::ParticleStartHandler, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ParticleHaptic>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnParticlesStarted() override;

    // Preset through Describe, whereas the system that plays it comes by injection.
    Engine::AssetRef<Match3::HapticType> _hapticType;

    Engine::Ref<HapticSystem> _hapticSystem;
};

}
