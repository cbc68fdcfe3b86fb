/*
 * Translates an action into the chip to show, its companions and a direction, depending on the
 * action's concrete type. An action of another type gives an empty hint.
 */
#include "match3/board/actions/PlayerHint.h"

#include "match3/board/actions/ChipActivationPlayerAction.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"

namespace Morvane::Match3 {

namespace {

    /// The chip of `mover` goes to `goal` and matches there.
    PlayerHint HintMove(
        const CellComponent& mover, const CellComponent& goal, std::vector<Engine::Ref<ChipComponent>> matchChips)
    {
        const auto chip = mover.GetChip();
        // The match can include the mover itself, which is shown separately as the leading chip.
        std::erase(matchChips, chip);
        return { chip, std::move(matchChips), GetDirection(goal.GetGridPosition() - mover.GetGridPosition()) };
    }

}

PlayerHint PlayerHint::Of(const PlayerAction& action)
{
    if (const auto* activation = dynamic_cast<const ChipActivationPlayerAction*>(&action))
        return { activation->GetChip(), {}, Direction::None };
    const auto* move = dynamic_cast<const ChipMovePlayerAction*>(&action);
    if (!move)
        return {};
    if (move->IsCombination())
        return HintMove(*move->Source, *move->Target, { move->Target->GetChip() });

    // The larger match decides who leads. With 3 positions around the source and 4 around the
    // target, the source's chip is shown going to the target; at 3 and 3 the target's chip goes to
    // the source.
    return move->SourceMatch.size() < move->TargetMatch.size()
        ? HintMove(*move->Source, *move->Target, move->FindChips(move->TargetMatch))
        : HintMove(*move->Target, *move->Source, move->FindChips(move->SourceMatch));
}

}
