/*
 * Weighs and performs the exchange of chips between two cells that the provider has already found
 * worthwhile. The matches were worked out as if the chips had changed places while the board still
 * stands as before, so FindChips has to map positions back. Weight and movement both go through
 * the provider, which must outlive the move.
 */
#include "match3/board/actions/ChipMovePlayerAction.h"

#include "engine/Transform.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/ChipMovePlayerActionProvider.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/rules/IMoveWeights.h"

namespace Morvane::Match3 {

ChipMovePlayerAction::ChipMovePlayerAction(ChipMovePlayerActionProvider& provider, CellComponent& source,
    CellComponent& target, MatchPositions sourceMatch, MatchPositions targetMatch)
    : Source(source)
    , Target(target)
    , SourceMatch(std::move(sourceMatch))
    , TargetMatch(std::move(targetMatch))
    , _provider(provider)
{
}

void ChipMovePlayerAction::Execute()
{
    _provider->GetMoves().Move(
        *Source, (Target->GetTransform().GetPosition() - Source->GetTransform().GetPosition()).Flat());
}

std::vector<Engine::Ref<ChipComponent>> ChipMovePlayerAction::FindChips(const MatchPositions& match) const
{
    std::vector<Engine::Ref<ChipComponent>> chips;
    for (const auto position : match) {
        const auto cell = _provider->GetGrid().GetCell(position);
        // The chip that would stand in the target is still in the source, and the reverse. With
        // source (2,3) and target (3,3), position (3,3) gives the chip now in (2,3).
        const auto origin = cell == Source ? Target : cell == Target ? Source : cell;
        chips.push_back(origin->GetChip());
    }
    return chips;
}

float ChipMovePlayerAction::CalculateWeight()
{
    auto& weights = _provider->GetWeights();
    if (IsCombination())
        return weights.CalculateCombinationMove(Source->GetChip(), Target->GetChip());
    return weights.CalculateMatchingMove(Source->GetChip(), Target->GetChip(), SourceMatch, TargetMatch);
}

}
