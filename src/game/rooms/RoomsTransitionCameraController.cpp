#include "game/rooms/RoomsTransitionCameraController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(RoomsTransitionCameraController);

void RoomsTransitionCameraController::Describe(Engine::TypeBuilder<RoomsTransitionCameraController>& type)
{
    type.Field("_curtain", &RoomsTransitionCameraController::_curtain);
}

}
