/*
 * Ties an `ObjectLifetime` to the switching of a component: enabling gathers the roots that the
 * collection type asks for and initialises them, disabling disposes them.
 */
#include "core/app/di/ObjectLifetimeHandler.h"

#include "engine/Scene.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(ObjectLifetimeHandler);

void ObjectLifetimeHandler::Describe(Engine::TypeBuilder<ObjectLifetimeHandler>& type)
{
    type.WakeOrder(Engine::WakeOrder::LifetimeHandler)
        .Field("_objectsCollectionType", &ObjectLifetimeHandler::_objectsCollectionType);
}

void ObjectLifetimeHandler::OnEnabled()
{
    // A copy of the root list, so that an `Init` may add roots to the scene meanwhile.
    std::vector<Engine::Ref<Engine::SceneObject>> roots;
    if (_objectsCollectionType == ObjectsCollectionType::Prefab)
        roots.emplace_back(GetObject());
    else
        for (const auto& root : GetObject().GetScene()->GetRoots())
            roots.emplace_back(*root);
    _lifetime.Initialize(roots);
}

}
