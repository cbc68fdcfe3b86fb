#pragma once

#include "engine/Ref.h"
#include "match3/rules/IMatchProbe.h"

namespace Morvane::Match3 {

class ChipActivator;
class ChipComponent;

/// How good a possible move is; heavier is better.
class IMoveWeights {
public:
    virtual ~IMoveWeights() = default;

    /// New moves are being listed: what was found out about the board for earlier ones holds no longer.
    virtual void ForgetBoard() { }
    /// Either match may be empty.
    virtual float CalculateMatchingMove(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target,
        const MatchPositions& sourceMatch, const MatchPositions& targetMatch) = 0;
    virtual float CalculateCombinationMove(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) = 0;
    virtual float CalculateActivationMove(ChipActivator& activator) = 0;
};

}
