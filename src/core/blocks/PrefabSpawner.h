#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {

class Instantiator;

/// Puts one copy of a template where it stands, and takes it away with itself.
class PrefabSpawner final : public BaseBehaviour, public IInitable, public IInjectable, public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<PrefabSpawner>& type);

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

private:
    Engine::Ref<Engine::SceneObject> _prefab;

    Engine::Ref<Engine::SceneObject> _instance;
    Engine::Ref<Instantiator> _instantiator;
};

}
