#include "match3/board/actions/ChipMovePlayerAction.h"

#include "engine/Transform.h"
#include "match3/board/actions/ChipMovePlayerActionProvider.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/rules/IMoveWeights.h"

namespace Morvane::Match3 {

ChipMovePlayerAction::ChipMovePlayerAction(ChipMovePlayerActionProvider& provider, CellComponent& source,
    CellComponent& target, std::optional<PossibleMatch> sourceMatch, std::optional<PossibleMatch> targetMatch)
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

float ChipMovePlayerAction::CalculateWeight()
{
    auto& weights = _provider->GetWeights();
    if (IsCombination())
        return weights.CalculateCombinationMove(Source->GetChip(), Target->GetChip());
    return weights.CalculateMatchingMove(Source->GetChip(), Target->GetChip(), SourceMatch ? &*SourceMatch : nullptr,
        TargetMatch ? &*TargetMatch : nullptr);
}

}
