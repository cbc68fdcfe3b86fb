/*
 * Registers the factory and describes its map from pets to templates as a field.
 */
#include "game/pet/PetPrefabsFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetPrefabsFactory);

void PetPrefabsFactory::Describe(Engine::TypeBuilder<PetPrefabsFactory>& type)
{
    type.Field("_prefabsMap", &PetPrefabsFactory::_prefabsMap);
}

}
