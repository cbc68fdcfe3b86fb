#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/util/KeyValueList.h"
#include "engine/content/Template.h"
#include "game/rooms/RoomIds.h"

namespace Morvane::Game {

/// How each room is made.
class RoomPrefabsFactory final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<RoomPrefabsFactory>& type);

    /// Throws an ArgumentOutOfRangeError for a room without a template.
    const Core::AssetReference<Engine::Template>& GetPrefab(const Engine::AssetRef<RoomId>& room) const
    {
        return _roomPrefabsMap.Get(room);
    }

private:
    Core::KeyValueList<Engine::AssetRef<RoomId>, Core::AssetReference<Engine::Template>> _roomPrefabsMap;
};

}
