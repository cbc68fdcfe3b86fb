#pragma once

#include "engine/Ref.h"

namespace Morvane::Engine {
class Transform;
}

namespace Morvane::Match3 {

class ChipComponent;
class IBonusCounter;

/// One part of what was left of the moves at the end, paid already. It becomes a bonus chip on the board.
struct BonusReward {
    Engine::Ref<IBonusCounter> Counter;
    Engine::Ref<Engine::Transform> Origin; ///< where it stands on the screen; none where the counter isn't shown
    int Amount = 0;
    Engine::Ref<ChipComponent> Chip; ///< none before it has been placed
};

}
