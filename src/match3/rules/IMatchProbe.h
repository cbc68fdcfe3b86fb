#pragma once

#include "engine/Vector.h"

#include <memory>
#include <vector>

namespace Morvane::Match3 {

/// Where a match lies; empty when there is none.
using MatchPositions = std::vector<Engine::Vector2Int>;

/// What comes of it when two chips change places: the matches around their cells.
struct SwapMatches {
    MatchPositions AroundFirst;
    MatchPositions AroundSecond;
};

/// The colours of the current zone as they stand, copied once, to ask what would match on a board that does not exist.
class IMatchProbe {
public:
    virtual ~IMatchProbe() = default;

    /// Whether one lies ready.
    virtual bool HasMatches() const = 0;
    /// Of two neighbours on the board.
    virtual SwapMatches FindMatches(Engine::Vector2Int first, Engine::Vector2Int second) = 0;
};

/// Makes such copies.
class IMatchProbeSource {
public:
    virtual ~IMatchProbeSource() = default;

    virtual std::unique_ptr<IMatchProbe> CreateProbe() = 0;
};

}
