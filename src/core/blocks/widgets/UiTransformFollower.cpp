/*
 * Looks a transform up by its id on enabling and then places its own object over that position in
 * each late update.
 */
#include "core/blocks/widgets/UiTransformFollower.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/widgets/UIUtils.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(UiTransformFollower);

void UiTransformFollower::Describe(Engine::TypeBuilder<UiTransformFollower>& type)
{
    type.Field("_followToId", &UiTransformFollower::_followToId);
}

void UiTransformFollower::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem);
}

void UiTransformFollower::OnEnabled()
{
    // The only lookup: a place that is registered later is found at the next enabling.
    _followTo = _transformLookupSystem->FindTransform(_followToId);
    Follow();
}

void UiTransformFollower::Follow()
{
    if (_followTo)
        UIUtils::PlaceOver(GetTransform(), _followTo->GetPosition());
}

}
