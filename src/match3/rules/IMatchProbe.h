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

/// The colours of the current zone as they stand, copied once, to ask what would match on a board that does not exist.
class IMatchProbe {
public:
    virtual ~IMatchProbe() = default;

    /// Exchanges two chips in the copy.
    virtual void Swap(Engine::Vector2Int first, Engine::Vector2Int second) = 0;
    /// What the chip at the position matches there.
    virtual std::optional<PossibleMatch> FindMatch(Engine::Vector2Int position) = 0;
    virtual bool HasMatch(Engine::Vector2Int position) = 0;
};

/// Makes such copies.
class IMatchProbeSource {
public:
    virtual ~IMatchProbeSource() = default;

    virtual std::unique_ptr<IMatchProbe> CreateProbe() = 0;
};

}
