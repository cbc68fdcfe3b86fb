/*
 * Exchanges the chips of the two cells and then lets the swap judge look at the new arrangement.
 * Both happen within the preparation step, so the matches are consumed before the derived class
 * schedules its impacts.
 */
#include "match3/specials/BaseChipsSwapCombination.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/ChipExchange.h"
#include "match3/rules/ISwapJudge.h"

namespace Morvane::Match3 {

BaseChipsSwapCombination::BaseChipsSwapCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, Engine::AssetRef<CellProcessType> movingCellProcessType)
    : Combination(source, target)
    , _movingCellProcessType(std::move(movingCellProcessType))
{
}

void BaseChipsSwapCombination::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves the controls that Accept uses.
    Combination::InjectDependencies(container);
    container.Resolve(_judge);
}

Engine::Routine BaseChipsSwapCombination::Prepare()
{
    co_await ExchangeChips(GetCellFrom(), GetCellTo(), _movingCellProcessType);
    // Asked only once the exchange has ended; an empty answer means that there is nothing to
    // consume.
    if (const auto consumeMatches = _judge->PreprocessSwap(GetCellFrom(), GetCellTo()))
        consumeMatches();
}

}
