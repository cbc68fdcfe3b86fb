#pragma once

#include "core/presentation/animation/ParticleStartHandler.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Core {

/// Calls what content has wired, such as a sound, with the first particles.
class ParticleAudioEffect final : public ParticleStartHandler {
public:
    static void Describe(Engine::TypeBuilder<ParticleAudioEffect>& type);

private:
    void OnParticlesStarted() override { _particleAnimationStart.Raise(); }

    Engine::WiredEvent<> _particleAnimationStart;
};

}
