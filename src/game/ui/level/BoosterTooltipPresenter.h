#pragma once

#include "game/ui/popups/TooltipPresenter.h"

namespace Morvane::Game {

/// Tells what a booster does.
class BoosterTooltipPresenter final : public TooltipPresenter { };

}
