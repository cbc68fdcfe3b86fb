#pragma once

#include "engine/Ref.h"
#include "match3/board/actions/PlayerAction.h"
#include "match3/rules/IMatchProbe.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipMovePlayerActionProvider;

/// Moving the source's chip to the target, its neighbour: the chips make a match on at least one side, or they are
/// special chips that do something together.
class ChipMovePlayerAction final : public PlayerAction {
public:
    ChipMovePlayerAction(ChipMovePlayerActionProvider& provider, CellComponent& source, CellComponent& target,
        std::optional<PossibleMatch> sourceMatch = {}, std::optional<PossibleMatch> targetMatch = {});

    void Execute() override;
    bool IsCombination() const { return !SourceMatch && !TargetMatch; }

    const Engine::Ref<CellComponent> Source;
    const Engine::Ref<CellComponent> Target;
    /// Around each cell, once the chips have changed places.
    const std::optional<PossibleMatch> SourceMatch;
    const std::optional<PossibleMatch> TargetMatch;

private:
    float CalculateWeight() override;

    Engine::Ref<ChipMovePlayerActionProvider> _provider;
};

}
