#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/fsm/FsmStep.h"
#include "game/rooms/RoomIds.h"

namespace Morvane::Core {
class LoadingScreenLockHelper;
}

namespace Morvane::Game {

class RoomsManager;

/// A step that has something to do with the home's rooms.
class RoomStep : public Engine::FsmStep, public Core::IInjectable {
protected:
    RoomsManager& GetRoomsManager() const { return *_roomsManager; }
    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    Engine::Ref<RoomsManager> _roomsManager;
};

/// Leads into a room; done when the player sees it.
class ActivityActionSwitchRoom final : public RoomStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionSwitchRoom>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<RoomId> _roomId;
};

/// Sends the machine that it stands in the event of the room where the player is.
class SelectCurrentRoomStateAction final : public RoomStep {
private:
    void OnEnter() override;
};

/// Leads into a room when the player is in none yet. Until then the loading screen stays.
class SelectRoomFallbackAction final : public RoomStep, public Core::IInitable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<SelectRoomFallbackAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnter() override { FinishAfter(Enter()); }
    void Dispose() override;
    Engine::Routine Enter();

    Engine::AssetRef<RoomId> _roomId;

    Engine::Ref<Core::LoadingScreenLockHelper> _loadingScreenLockHelper;
    Core::Hold _loadingScreenLock;
};

/// Opens a room to the player, or closes it.
class SetLockedRoomStateAction final : public RoomStep {
public:
    static void Describe(Engine::TypeBuilder<SetLockedRoomStateAction>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<RoomId> _roomId;
    bool _isLocked = false;
};

/// The same for decorating there.
class SetLockedRoomDecorationModeStateAction final : public RoomStep {
public:
    static void Describe(Engine::TypeBuilder<SetLockedRoomDecorationModeStateAction>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<RoomId> _roomId;
    bool _isLocked = false;
};

/// Loads a room ahead of time.
class ActivityActionPreloadRoom final : public RoomStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPreloadRoom>& type);

private:
    void OnEnter() override;
    Engine::Routine Preload();

    Engine::AssetRef<RoomId> _roomId;
    bool _finishImmediately = false;
};

/// Moves the pet within its room, for now.
class ActivityActionActivatePetTransform final : public RoomStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionActivatePetTransform>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<PetTransformId> _petTransformId;
};

/// The same for good.
class ActivityActionCommitPetTransform final : public RoomStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionCommitPetTransform>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<PetTransformId> _petTransformId;
};

}
