/*
 * Swaps the chips of two cells and waits frame by frame until neither is under way. The locks on
 * the cells and the holds on the movements are taken before the swap and given back after the
 * wait.
 */
#include "match3/board/moving/ChipExchange.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"

#include <algorithm>
#include <vector>

namespace Morvane::Match3 {

Engine::Routine ExchangeChips(Engine::Ref<CellComponent> from, Engine::Ref<CellComponent> to,
    Engine::AssetRef<CellProcessType> movingCellProcessType)
{
    std::vector<Engine::Ref<ChipComponent>> chips;
    std::vector<Core::Token> processes;
    std::vector<Core::Hold> movements;
    for (const auto& cell : { from, to }) {
        processes.push_back(cell->Processes.Lock(movingCellProcessType));
        if (const auto chip = cell->GetChip()) {
            chips.push_back(chip);
            movements.push_back(chip->Movement.Start(ChipMovementType::Moving));
        }
    }
    from->SwapChips(*to, ChipMovementType::Moving);

    // A chip that is gone counts as arrived, or the wait would not end.
    const auto isTravelling = [](const auto& chip) { return chip && chip->Movement.IsUnderWay(); };
    do
        co_await Engine::NextFrame();
    while (std::ranges::any_of(chips, isTravelling));

    // The cells are unlocked first, so whatever reacts to a movement's end no longer meets these
    // locks.
    for (auto& process : processes)
        process.Release();
    for (auto& movement : movements)
        movement.Release();
}

}
