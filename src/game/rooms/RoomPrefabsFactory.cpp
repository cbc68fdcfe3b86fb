/*
 * Registers the asset that leads from rooms to templates, and describes its one field.
 */
#include "game/rooms/RoomPrefabsFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(RoomPrefabsFactory);

void RoomPrefabsFactory::Describe(Engine::TypeBuilder<RoomPrefabsFactory>& type)
{
    type.Field("_roomPrefabsMap", &RoomPrefabsFactory::_roomPrefabsMap);
}

}
