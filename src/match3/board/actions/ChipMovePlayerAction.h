#pragma once

#include "engine/Ref.h"
#include "match3/board/actions/PlayerAction.h"
#include "match3/rules/IMatchProbe.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ChipMovePlayerActionProvider;

/// Moving the source's chip to the target, its neighbour: the chips make a match on at least one side, or they are
/// special chips that do something together.
class ChipMovePlayerAction final : public PlayerAction {
public:
    ChipMovePlayerAction(ChipMovePlayerActionProvider& provider, CellComponent& source, CellComponent& target,
        MatchPositions sourceMatch = {}, MatchPositions targetMatch = {});

    void Execute() override;
    bool IsCombination() const { return SourceMatch.empty() && TargetMatch.empty(); }
    /// Those that would stand in one of its matches.
    std::vector<Engine::Ref<ChipComponent>> FindChips(const MatchPositions& match) const;

    const Engine::Ref<CellComponent> Source;
    const Engine::Ref<CellComponent> Target;
    /// Around each cell, once the chips have changed places.
    const MatchPositions SourceMatch;
    const MatchPositions TargetMatch;

private:
    float CalculateWeight() override;

    Engine::Ref<ChipMovePlayerActionProvider> _provider;
};

}
