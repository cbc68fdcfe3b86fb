#pragma once

#include "core/state/ISynchronizable.h"
#include "engine/Event.h"
#include "engine/Object.h"
#include "game/rooms/RoomIds.h"

#include <string>

namespace Morvane::Game {

/// What is remembered of a room.
class RoomState final : public Engine::Object, public Core::ISynchronizable {
public:
    RoomState(std::string roomGuid, Engine::AssetRef<PetTransformId> petTransformId,
        Engine::AssetRef<PetTransformsIdContainer> knownPlaces);

    const std::string& GetRoomGuid() const { return _roomGuid; }

    bool IsRoomLocked() const { return _isRoomLocked; }
    void SetRoomLocked(bool isLocked);
    bool IsRoomDecorationLocked() const { return _isRoomDecorationLocked; }
    void SetRoomDecorationLocked(bool isLocked);
    /// Of any room.
    static Engine::Event<RoomState&>& Changed();

    /// Where the pet was put for good; none when the content no longer has the place.
    const Engine::AssetRef<PetTransformId>& GetActivePetTransformId() const { return _petTransformId; }
    void SetActivePetTransformId(Engine::AssetRef<PetTransformId> id) { _petTransformId = std::move(id); }

private:
    void Sync(Core::State& state) override;

    std::string _roomGuid;
    Engine::AssetRef<PetTransformId> _petTransformId;
    Engine::AssetRef<PetTransformsIdContainer> _knownPlaces;
    bool _isRoomLocked = true;
    bool _isRoomDecorationLocked = true;
};

}
