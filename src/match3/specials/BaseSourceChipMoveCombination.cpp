/*
 * Puts the source into the destination cell without showing it, then lets the moved chip fly there
 * while both cells are locked and both chips blocked. The locks, movements and blocks are taken
 * together before the flight and given back after it, so the impacts that follow find the chips
 * free.
 */
#include "match3/specials/BaseSourceChipMoveCombination.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"

namespace Morvane::Match3 {

BaseSourceChipMoveCombination::BaseSourceChipMoveCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, Engine::AssetRef<CellProcessType> movingCellProcessType)
    : Combination(source, target)
    , _movingCellProcessType(std::move(movingCellProcessType))
{
}

/// What hits the two on the way does nothing: they are about to go off together.
Engine::Routine BaseSourceChipMoveCombination::Prepare()
{
    const Engine::AssetRef<BlockReason> flight(std::make_shared<BlockReason>());
    const auto moved = GetCellFrom().GetChip();
    // For a pair created in reverse order the moved chip is the target, and the source already
    // stands in the destination. Either way the source ends up in the destination cell.
    if (moved == GetSource())
        GetCellFrom().SwapChipsSilently(GetCellTo());

    std::vector<Core::Token> processes;
    std::vector<Core::Hold> movements;
    // Both cells must hold a chip here, so a move into an empty cell cannot use this.
    for (auto* cell : { &GetCellFrom(), &GetCellTo() }) {
        processes.push_back(cell->Processes.Lock(_movingCellProcessType));
        movements.push_back(cell->GetChip()->Movement.Start(ChipMovementType::Moving));
        cell->GetChip()->GetStatus().HandleBlock(BlockStatus::Blocked, flight);
    }
    moved->Movement.MoveTo(GetCellTo().GetContainer(), { ChipMovementType::Moving });
    do
        co_await Engine::NextFrame();
    while (moved && moved->Movement.IsUnderWay());

    for (auto& process : processes)
        process.Release();
    for (auto& movement : movements)
        movement.Release();
    for (const auto& chip : { GetSource(), GetTarget() })
        if (chip)
            chip->GetStatus().HandleBlock(BlockStatus::Free, flight);
}

}
