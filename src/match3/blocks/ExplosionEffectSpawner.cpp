/*
 * Asks the explosion system for an explosion at its object's position, with the settings from its
 * data, as soon as it is enabled.
 */
#include "match3/blocks/ExplosionEffectSpawner.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ExplosionEffectSpawner);

void ExplosionEffectSpawner::Describe(Engine::TypeBuilder<ExplosionEffectSpawner>& type)
{
    type.Field("_explosionEffectSettings", &ExplosionEffectSpawner::_explosionEffectSettings);
}

void ExplosionEffectSpawner::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_explosionEffectSystem);
}

void ExplosionEffectSpawner::OnEnabled()
{
    // The system must have been injected by now. Enabling the object again creates another
    // explosion.
    _explosionEffectSystem->CreateExplosion(GetTransform().GetPosition(), _explosionEffectSettings);
}

}
