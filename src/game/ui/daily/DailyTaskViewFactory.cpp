/*
 * Registers the view factory of the daily tasks, which inherits its behaviour.
 */
#include "game/ui/daily/DailyTaskViewFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DailyTaskViewFactory);

}
