#include "game/ui/level/BoosterTooltipPresenter.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(BoosterTooltipPresenter);

void BoosterTooltipPresenter::Describe(Engine::TypeBuilder<BoosterTooltipPresenter>& type)
{
    type.Base<TooltipPresenter>();
}

}
