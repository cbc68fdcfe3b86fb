/*
 * Subscribes CloseTooltip to pointer presses while the presenter is enabled.
 */
#include "game/rooms/BlockedRoomTooltipPresenter.h"

#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/input/Pointers.h"

namespace Morvane::Game {

REGISTER_TYPE(BlockedRoomTooltipPresenter);

void BlockedRoomTooltipPresenter::OnEnabled()
{
    // This override hides the base version, which must still run.
    TooltipPresenter::OnEnabled();
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(
        WhileEnabled(this), &BlockedRoomTooltipPresenter::CloseTooltip);
}

}
