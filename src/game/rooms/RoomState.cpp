/*
 * Keeps a room's two locks and the pet's place, and moves them to and from a saved state. The lock
 * setters tell listeners through one event shared by all rooms, which passes the state that
 * changed.
 */
#include "game/rooms/RoomState.h"

#include "core/state/State.h"

#include <algorithm>

namespace Morvane::Game {

RoomState::RoomState(std::string roomGuid, Engine::AssetRef<PetTransformId> petTransformId,
    Engine::AssetRef<PetTransformsIdContainer> knownPlaces)
    : _roomGuid(std::move(roomGuid))
    , _petTransformId(std::move(petTransformId))
    , _knownPlaces(std::move(knownPlaces))
{
}

Engine::Event<RoomState&>& RoomState::Changed()
{
    // Made on first use, so it exists whenever a state first needs it.
    static Engine::Event<RoomState&> changed;
    return changed;
}

void RoomState::SetRoomLocked(bool isLocked)
{
    _isRoomLocked = isLocked;
    Changed().Raise(*this);
}

void RoomState::SetRoomDecorationLocked(bool isLocked)
{
    _isRoomDecorationLocked = isLocked;
    Changed().Raise(*this);
}

void RoomState::Sync(Core::State& state)
{
    // The place is saved as a guid, since an asset reference means nothing outside the content.
    // After the call the guid is looked up among the known places, and one that is not found there
    // leaves no place. Changed is not raised for values that come in this way.
    std::string place = _petTransformId ? _petTransformId->GetGuid() : std::string();
    state.Sync("PetTransformId", place);
    const auto known = std::ranges::find(*_knownPlaces, place, [](const auto& each) { return each->GetGuid(); });
    _petTransformId = known == _knownPlaces->end() ? nullptr : *known;
    state.Sync("IsRoomLocked", _isRoomLocked);
    state.Sync("IsRoomDecorationLocked", _isRoomDecorationLocked);
}

}
