#pragma once

#include "engine/Ref.h"
#include "engine/Vector.h"

#include <memory>
#include <optional>
#include <vector>

namespace Morvane::Match3 {

class ChipComponent;

/// A match that a move would make.
struct PossibleMatch {
    std::vector<Engine::Vector2Int> Positions;
    std::vector<Engine::Ref<ChipComponent>> Chips; ///< that would stand there
};

/// What comes of it when two chips change places: the matches around their cells.
struct SwapMatches {
    std::optional<PossibleMatch> AroundFirst;
    std::optional<PossibleMatch> AroundSecond;
};

/// The colours of the current zone as they stand, copied once, to ask what would match on a board that does not exist.
class IMatchProbe {
public:
    virtual ~IMatchProbe() = default;

    /// Both cells must be on the board.
    virtual SwapMatches FindMatches(Engine::Vector2Int first, Engine::Vector2Int second) = 0;
};

/// Makes such copies.
class IMatchProbeSource {
public:
    virtual ~IMatchProbeSource() = default;

    virtual std::unique_ptr<IMatchProbe> CreateProbe() = 0;
};

}
