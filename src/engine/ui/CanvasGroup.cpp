/*
 * Tells whether widgets may react, by going from an object, itself included, up through its
 * parents. One enabled group that is not interactable, or has more leavings begun than ended,
 * forbids it.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(CanvasGroup);

void CanvasGroup::Describe(TypeBuilder<CanvasGroup>& type)
{
    type.Field("alpha", &CanvasGroup::_alpha)
        .Field("interactable", &CanvasGroup::_isInteractable)
        .Field("touchable", &CanvasGroup::_isTouchable);
}

bool CanvasGroup::AllowsInteraction(const SceneObject& object)
{
    for (const SceneObject* above = &object; above; above = above->GetParent())
        if (const auto group = above->Get<CanvasGroup>();
            group && group->IsEnabled() && (!group->_isInteractable || group->_leavings > 0))
            return false;
    return true;
}

}
