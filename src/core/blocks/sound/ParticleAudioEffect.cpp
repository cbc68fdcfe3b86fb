/*
 * Opens the event raised at the start of the particles to wiring in content.
 */
#include "core/blocks/sound/ParticleAudioEffect.h"

namespace Morvane::Core {

REGISTER_TYPE(ParticleAudioEffect);

void ParticleAudioEffect::Describe(Engine::TypeBuilder<ParticleAudioEffect>& type)
{
    type.Field("_particleAnimationStart", &ParticleAudioEffect::_particleAnimationStart);
}

}
