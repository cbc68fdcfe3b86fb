#pragma once

#include "game/ui/popups/TooltipPresenter.h"

namespace Morvane::Game {

/// Tells why the player can't go into a room yet. The next press anywhere closes it.
class BlockedRoomTooltipPresenter final : public TooltipPresenter {
private:
    void OnEnabled() override;
};

}
