#pragma once

#include "core/presentation/presenters/ViewFactory.h"
#include "game/progression/daily/BaseDailyTask.h"

namespace Morvane::Game {

/// Chooses how each kind of task is shown.
class DailyTaskViewFactory final : public Core::ViewFactory<BaseDailyTask> { };

}
