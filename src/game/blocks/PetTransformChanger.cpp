/*
 * Hands the preset transform id to the current room, either to activate it or to commit it. The
 * room is looked up at each call and not kept, so a change of room needs no care here.
 */
#include "game/blocks/PetTransformChanger.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/rooms/RoomController.h"
#include "game/rooms/RoomsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(PetTransformChanger);

void PetTransformChanger::Describe(Engine::TypeBuilder<PetTransformChanger>& type)
{
    type.Field("_petTransformId", &PetTransformChanger::_petTransformId)
        .Operation("ActivePetTransform", &PetTransformChanger::ActivePetTransform)
        .Operation("CommitPetTransform", &PetTransformChanger::CommitPetTransform);
}

void PetTransformChanger::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_roomsManager); }

void PetTransformChanger::ActivePetTransform()
{
    // There must be a current room, as the result is used without a test.
    _roomsManager->GetCurrentRoom()->ActivatePetTransform(_petTransformId);
}

void PetTransformChanger::CommitPetTransform() { _roomsManager->GetCurrentRoom()->CommitPetTransform(_petTransformId); }

}
