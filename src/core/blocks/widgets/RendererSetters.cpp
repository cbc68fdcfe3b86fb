/*
 * Copies values held in fields onto the component beside them: the sorting order at each enabling,
 * the colour on waking and after each change of fields.
 */
#include "core/blocks/widgets/RendererSetters.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/skeleton/Skeleton.h"

namespace Morvane::Core {

REGISTER_TYPE(SortingOrderSetterOnEnable);
REGISTER_TYPE(SkeletonColorSetter);

void SortingOrderSetterOnEnable::Describe(Engine::TypeBuilder<SortingOrderSetterOnEnable>& type)
{
    type.Field("_relativeSortingOrder", &SortingOrderSetterOnEnable::_relativeSortingOrder);
}

void SortingOrderSetterOnEnable::OnEnabled()
{
    GetObject().Get<Engine::Renderer>()->SetSortingOrder(_relativeSortingOrder);
}

void SkeletonColorSetter::Describe(Engine::TypeBuilder<SkeletonColorSetter>& type)
{
    type.Field("_color", &SkeletonColorSetter::_color);
}

// A colour that other code gives the skeleton lasts until the next call.
void SkeletonColorSetter::Apply() { GetObject().Get<Engine::Skeleton>()->SetColor(_color); }

}
