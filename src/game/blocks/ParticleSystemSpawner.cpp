/*
 * Instantiates the preset object at this object's present position each time SpawnPS runs. Both
 * the object and the injected instantiator must be set by then.
 */
#include "game/blocks/ParticleSystemSpawner.h"

#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ParticleSystemSpawner);

void ParticleSystemSpawner::Describe(Engine::TypeBuilder<ParticleSystemSpawner>& type)
{
    type.Field("_particleSystem", &ParticleSystemSpawner::_particleSystem)
        .Operation("SpawnPS", &ParticleSystemSpawner::SpawnPS);
}

void ParticleSystemSpawner::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

// The new instance isn't kept, so nothing here moves or removes it later.
void ParticleSystemSpawner::SpawnPS() { _instantiator->Instantiate(*_particleSystem, GetTransform().GetPosition()); }

}
