/*
 * Declares the component at the root of a room's template. RoomsManager makes it, calls
 * ActivateImmediate for the first room of the home and otherwise awaits Deactivate on the old room
 * and then Activate on the new one. Steps move the pet through the current room, and whoever
 * decorates works through IDecorated. The mode tokens carry the state between these calls: outside
 * of a transition, the room mode and the decoration mode take turns.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/variables/DataVariable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "core/util/KeyValueList.h"
#include "engine/Routine.h"
#include "game/rooms/RoomIds.h"
#include "game/rooms/decorations/IDecorated.h"

#include <vector>

namespace Morvane::Core {
class DataVariablesManager;
class GameControlsSystem;
}

namespace Morvane::Game {

class RoomsManager;
class RoomsTransitionCameraController;

/// The root of a room: what can be done there, where the pet can be, and what can be decorated.
class RoomController final : public Core::BaseBehaviour,
                             public Core::IInjectable,
                             public Core::IInitable,
                             public Core::IDisposable,
                             public IDecorated {
public:
    static void Describe(Engine::TypeBuilder<RoomController>& type);

    const Engine::AssetRef<RoomId>& GetId() const { return _roomId; }
    const std::vector<Engine::Ref<DecorationController>>& GetDecorationControllers() const override
    {
        return _decorationControllers;
    }

    /// Where the pet is now.
    Engine::Ref<Engine::Transform> GetActivePetTransform() const;
    /// For now, or for good.
    void ActivatePetTransform(const Engine::AssetRef<PetTransformId>& id);
    // Does what ActivatePetTransform does and also writes the place to the room's state, where the
    // next Init finds it.
    void CommitPetTransform(const Engine::AssetRef<PetTransformId>& id);

    /// The first room of the home is simply there.
    void ActivateImmediate();
    // Ends when the camera has uncovered the room and the room mode is on.
    Engine::Routine Activate();
    // Ends when the camera has covered the room, so the caller can exchange rooms unseen after it.
    Engine::Routine Deactivate();
    void Decorate() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnDecorationCompleted();
    void ReleaseModes();
    Core::Token Enable(const Core::GameControlsModeRef& mode) const;

    Engine::AssetRef<RoomId> _roomId;
    Core::GameControlsModeRef _roomCameraGameMode;
    Core::GameControlsModeRef _roomRelatedGameMode;
    Core::GameControlsModeRef _decoratingGameMode;
    // Handed out through IDecorated; this class does not use them itself.
    std::vector<Engine::Ref<DecorationController>> _decorationControllers;
    Engine::AssetRef<Core::DataVariableAssetEvent> _decorationComplete;
    Core::KeyValueList<Engine::AssetRef<PetTransformId>, Engine::Ref<Engine::Transform>> _petTransforms;
    // Stands in for the manager's default when the saved place is still that one.
    Engine::AssetRef<PetTransformId> _defaultPetTransformId;
    Engine::AssetRef<Core::DataVariableAssetEvent> _activePetTransformIdChange;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<RoomsManager> _roomsManager;
    Engine::Ref<RoomsTransitionCameraController> _camera;
    // Kept from Init on; raised when decorating ends.
    Engine::Ref<Core::DataEvent<>> _decorationCompleted;
    // The place for now. It can differ from the saved one until a commit.
    Engine::AssetRef<PetTransformId> _activePetTransformId;
    // Held from the start of Activate until the room is left, also while decorating.
    Core::Token _cameraMode;
    // Empty during transitions and while decorating, which is how Decorate knows that it may
    // start.
    Core::Token _roomMode;
    Core::Token _decorationMode;
};

}
