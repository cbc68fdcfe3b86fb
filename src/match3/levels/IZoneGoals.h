#pragma once

#include "engine/Event.h"
#include "engine/RectInt.h"

namespace Morvane::Match3 {

/// The level's goals, as far as they keep the board in its present zone.
class IZoneGoals {
public:
    virtual ~IZoneGoals() = default;

    /// Whether an open goal still needs something that lies in the area.
    virtual bool HasTargetsIn(Engine::RectInt area) = 0;
    /// Some goal has changed.
    Engine::Event<> ZoneGoalsChanged;
};

}
