/*
 * Resolves "the room" or "the pet" to the current one at the moment of the call. Nothing is
 * cached, so the same target follows the player from room to room; a current room or pet must
 * exist when it is asked.
 */
#include "game/rooms/decorations/DecorationTarget.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/rooms/RoomController.h"
#include "game/rooms/RoomsManager.h"

namespace Morvane::Game {

void DecorationTarget::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_roomsManager, _petManager);
}

IDecorated& DecorationTarget::Get() const
{
    if (_kind == Kind::Room)
        return *_roomsManager->GetCurrentRoom();
    return *_petManager->GetCurrentPet();
}

std::string DecorationTarget::GetDescription() const
{
    return _kind == Kind::Room ? "Current room " + _roomsManager->GetCurrentRoom()->GetObject().GetName()
                               : "Current pet " + _petManager->GetCurrentPet()->GetObject().GetName();
}

Engine::Routine DecorationTarget::Decorate() const
{
    // The wait captures this, so the target must outlive the routine. Get() comes after it, since
    // before the end of the transition it could still give the room being left.
    co_await Engine::Until([this] { return !_roomsManager->IsInTransition(); });
    Get().Decorate();
}

}
