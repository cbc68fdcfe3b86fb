#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/ObjectLifetime.h"

namespace Morvane::Core {

/// Initialises the objects of its context when it is enabled, and disposes them when it is disabled.
class ObjectLifetimeHandler final : public BaseBehaviour {
public:
    enum class ObjectsCollectionType {
        Scene = 0, ///< everything in the handler's scene
        Prefab = 1 ///< the handler's own object and what is below it
    };

    static void Describe(Engine::TypeBuilder<ObjectLifetimeHandler>& type);

    ObjectLifetime& GetLifetime() { return _lifetime; }

private:
    void OnEnabled() override;
    void OnDisabled() override { _lifetime.Dispose(); }

    ObjectsCollectionType _objectsCollectionType = ObjectsCollectionType::Scene;

    ObjectLifetime _lifetime;
};

}
