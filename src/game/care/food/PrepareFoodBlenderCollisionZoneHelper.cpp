/*
 * Measures on each update how far the awaited thing is from this object, ignoring depth, and
 * raises Entered once when it is within the radius, edge included.
 */
#include "game/care/food/PrepareFoodBlenderCollisionZoneHelper.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PrepareFoodBlenderCollisionZoneHelper);

void PrepareFoodBlenderCollisionZoneHelper::Describe(Engine::TypeBuilder<PrepareFoodBlenderCollisionZoneHelper>& type)
{
    type.Field("_radius", &PrepareFoodBlenderCollisionZoneHelper::_radius);
}

void PrepareFoodBlenderCollisionZoneHelper::OnUpdate()
{
    if (!_thing || (_thing->GetPosition() - GetTransform().GetPosition()).Flat().Length() > _radius)
        return;
    // Cleared before the event, so a handler may call WaitFor again without losing the new thing.
    _thing = nullptr;
    Entered.Raise();
}

}
