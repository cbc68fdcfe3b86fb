/*
 * Looks up the template for a chip tag in a described map and instantiates it through the given
 * instantiator.
 */
#include "match3/levels/requirements/ChipTagToGameObjectFactory.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTagToGameObjectFactory);

void ChipTagToGameObjectFactory::Describe(Engine::TypeBuilder<ChipTagToGameObjectFactory>& type)
{
    type.Field("_presentersMap", &ChipTagToGameObjectFactory::_presentersMap);
}

Engine::Ref<Engine::SceneObject> ChipTagToGameObjectFactory::Create(
    const ChipTag& tag, Core::Instantiator& instantiator) const
{
    const auto* found = _presentersMap.Find(&tag);
    // A tag can be listed with an empty template, so both the entry and its content are checked.
    return found && *found ? Engine::Ref(instantiator.Instantiate(**found)) : nullptr;
}

}
