#pragma once

#include "match3/levels/ILevelEnd.h"

namespace Morvane::Match3 {

// Who hears first of each step towards the level's end; see also LevelEndedEventReceivingOrder.

enum class LevelSucceedingEventReceivingOrder { BotAgent = 0, QuitPopup = 1, ExitButton = 2 };

enum class LevelSucceededEventReceivingOrder {
    BotAgent = 0,
    GenerationSystem = 1,
    LevelFailureSystem = 2,
    LevelSystem = 3,
};

enum class LevelFailingEventReceivingOrder { BotAgent = 0, LevelFailureHandler = 1, ExitButton = 2 };

}
