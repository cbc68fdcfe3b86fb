#pragma once

#include "engine/Handler.h"

namespace Morvane::Match3 {

enum class LevelResult { Win = 0, Lose = 1, GivenUp = 2, Exit = 3, Exit0 = 4 };

/// Who hears first that a level has ended.
enum class LevelEndedEventReceivingOrder {
    AnalyticsEvent = 0,
    BotAgent = 1,
    BoosterTipSystem = 2,
    LevelFailureSystem = 3,
    LevelSuccessHandler = 4,
};

/// Tells how a level has ended.
class ILevelEnd {
public:
    using EndedHandler = Engine::Handler<bool /*isSuccessful*/, LevelResult>;

    virtual ~ILevelEnd() = default;

    virtual void AddLevelEndedEventHandler(const EndedHandler& handler, LevelEndedEventReceivingOrder order) = 0;
};

}
