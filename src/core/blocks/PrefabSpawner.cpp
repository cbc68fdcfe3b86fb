/*
 * Makes one instance of a prefab below this object in Init and gives it back to the same
 * instantiator in Dispose. InjectDependencies must run first, since both use that instantiator.
 */
#include "core/blocks/PrefabSpawner.h"

#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(PrefabSpawner);

void PrefabSpawner::Describe(Engine::TypeBuilder<PrefabSpawner>& type)
{
    type.Field("_prefab", &PrefabSpawner::_prefab);
}

void PrefabSpawner::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

void PrefabSpawner::Init()
{
    if (!_prefab)
        throw Engine::NullReferenceError("Prefab for PrefabSpawner is not specified");
    _instance = _instantiator->Instantiate(*_prefab, GetTransform().GetPosition(), &GetObject());
    // Clears the local offset, so that the copy lies at its parent's origin.
    _instance->GetTransform().SetLocalPosition({});
}

void PrefabSpawner::Dispose() { _instantiator->DisposeGameObject(_instance); }

}
