/*
 * Remembers the parent that the object wakes with and disposes of the object once that reference
 * is empty.
 */
#include "match3/blocks/PresenterPartComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(PresenterPartComponent);

void PresenterPartComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

// Taken once, so a later change of parent does not count.
void PresenterPartComponent::OnWake() { _parent = GetObject().GetParent(); }

void PresenterPartComponent::OnUpdate()
{
    if (!_parent)
        _instantiator->DisposeGameObject(GetObject());
}

}
