/*
 * Waits for the delay of the particle system at each enabling, then calls OnParticlesStarted;
 * disabling cancels the wait.
 */
#include "core/presentation/animation/ParticleStartHandler.h"

#include "engine/SceneObject.h"
#include "engine/graphics/ParticleSystem.h"

namespace Morvane::Core {

void ParticleStartHandler::OnEnabled()
{
    const float delay = GetObject().Get<Engine::ParticleSystem>()->GetDelay();
    _start = Engine::Tweens::After(*this, delay, { this, &ParticleStartHandler::OnParticlesStarted });
}

}
