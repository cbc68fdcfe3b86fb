#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

/// Leaves an effect where it stands, whenever an animation or a button asks for it.
class ParticleSystemSpawner final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ParticleSystemSpawner>& type);

    void SpawnPS();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Engine::SceneObject> _particleSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
