/*
 * Looks up a transform by its id on each enabling and makes its object the new parent. The lookup
 * system must be injected before the first enabling.
 */
#include "core/blocks/SetParentFromTransformLookupIdOnEnable.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SetParentFromTransformLookupIdOnEnable);

void SetParentFromTransformLookupIdOnEnable::Describe(Engine::TypeBuilder<SetParentFromTransformLookupIdOnEnable>& type)
{
    type.Field("_transformLookupId", &SetParentFromTransformLookupIdOnEnable::_transformLookupId);
}

void SetParentFromTransformLookupIdOnEnable::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem);
}

void SetParentFromTransformLookupIdOnEnable::OnEnabled()
{
    const auto place = _transformLookupSystem->FindTransform(_transformLookupId);
    // If nothing is found, the parent becomes null. The local placement is kept, so the object can
    // move in the world when its parent changes.
    GetObject().SetParent(place ? &place->GetObject() : nullptr, Engine::Placement::KeepLocal);
}

}
