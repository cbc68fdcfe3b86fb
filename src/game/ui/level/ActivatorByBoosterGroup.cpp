/*
 * Switches its object on or off by whether the presented booster belongs to the configured group.
 */
#include "game/ui/level/ActivatorByBoosterGroup.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivatorByBoosterGroup);

void ActivatorByBoosterGroup::Describe(Engine::TypeBuilder<ActivatorByBoosterGroup>& type)
{
    type.Field("_boosterGroup", &ActivatorByBoosterGroup::_boosterGroup);
}

void ActivatorByBoosterGroup::Initialize(Core::CountedItem& item)
{
    // The cast gives null for items that aren't boosters, and the object's state isn't touched.
    if (const auto* booster = dynamic_cast<const Match3::Booster*>(&item))
        GetObject().SetActive(_boosterGroup->Contains(*booster));
}

}
