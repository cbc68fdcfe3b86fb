#pragma once

#include "engine/Event.h"

namespace Morvane::Match3 {

class CellComponent;

/// A booster with which the player strikes a cell without using a move.
class IStrikingBooster {
public:
    virtual ~IStrikingBooster() = default;

    /// A valid target has been accepted.
    Engine::Event<CellComponent&> StrikingBegin;
    Engine::Event<CellComponent&> StrikeCompleted;
};

}
