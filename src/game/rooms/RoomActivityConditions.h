#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "game/rooms/RoomIds.h"

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

class RoomState;
class RoomsManager;

/// Depends on what is remembered of a room: of the one where the player is, if it names none. That is asked again when
/// another condition beside it changes with the room.
class RoomStateActivityCondition : public Core::BaseBehaviour,
                                   public Core::IActivityCondition,
                                   public Core::IInjectable,
                                   public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<RoomStateActivityCondition>& type);

protected:
    /// None before the first room.
    const RoomState* GetRoomState() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnRoomStateChanged(RoomState& state);
    const Engine::AssetRef<RoomId>& GetRoomId() const;

    Engine::AssetRef<RoomId> _roomId;

    Engine::Ref<RoomsManager> _roomsManager;
    Engine::Ref<Core::SaveGroup> _saveGroup;
};

/// While the room is not yet open to the player.
class IsRoomLockedActivityCondition final : public RoomStateActivityCondition {
public:
    bool ShouldBeActive() const override;
};

/// While nothing can be decorated there yet.
class IsRoomDecoratingLockedActivityCondition final : public RoomStateActivityCondition {
public:
    bool ShouldBeActive() const override;
};

}
