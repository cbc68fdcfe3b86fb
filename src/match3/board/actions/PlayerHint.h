#pragma once

#include "engine/Ref.h"
#include "match3/board/Direction.h"

#include <vector>

namespace Morvane::Match3 {

class ChipComponent;
class PlayerAction;

/// How a possible action is shown on the chips: which one leans where, and which ones it would match.
struct PlayerHint {
    static PlayerHint Of(const PlayerAction& action);

    Engine::Ref<ChipComponent> Chip;
    std::vector<Engine::Ref<ChipComponent>> MatchChips;
    Match3::Direction Direction = Match3::Direction::None; ///< none for a chip that is to be tapped
};

}
