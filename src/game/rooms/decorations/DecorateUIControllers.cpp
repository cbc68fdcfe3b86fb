/*
 * Starts the target's decorating routine on each press, after stopping the one still running from
 * an earlier press of the same button.
 */
#include "game/rooms/decorations/DecorateUIControllers.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DecorateRoomUIController);
REGISTER_TYPE(DecoratePetUIController);

void DecorateUIController::Describe(Engine::TypeBuilder<DecorateUIController>& type)
{
    type.Operation("Decorate", &DecorateUIController::Decorate);
}

void DecorateUIController::Decorate()
{
    Stop(_decorating);
    _decorating = Start(_target.Decorate());
}

}
