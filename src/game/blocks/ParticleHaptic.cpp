/*
 * Sends the preset haptic type to the haptic system when OnParticlesStarted is called. The system
 * must be resolved before that, as it is used without a test.
 */
#include "game/blocks/ParticleHaptic.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/haptics/HapticSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(ParticleHaptic);

void ParticleHaptic::Describe(Engine::TypeBuilder<ParticleHaptic>& type)
{
    type.Field("_hapticType", &ParticleHaptic::_hapticType);
}

void ParticleHaptic::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_hapticSystem); }

void ParticleHaptic::OnParticlesStarted() { _hapticSystem->CallHaptic(_hapticType); }

}
