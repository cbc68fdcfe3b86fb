/*
 * Chooses cells for the chips of a booster and replaces what is there. TryPrepare picks one cell
 * for each chip from the candidates of FindReplaceableCells. Give reserves these cells with
 * impacts and leaves the replacement to GiveLater, so that a presenter can play first. Place then
 * swaps each reservation for the real chip. Chips, cells and reservations are matched by index, so
 * their order must stay the same between these steps.
 */
#include "match3/rewards/ChipBoosterMatch3Reward.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/general/Guarded.h"
#include "core/util/RandomUtils.h"
#include "engine/Transform.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/rewards/BaseMatch3RewardPresenter.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/specials/boosters/BaseChipBoosterPlacingRule.h"

#include <algorithm>

namespace Morvane::Match3 {

void ChipBoosterMatch3Reward::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _impactSystem, _generationSystem);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    _replaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
    _bonusReplaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipBonusReplace);
    const auto instantiator = container.Resolve<Core::Instantiator>();
    for (const auto& chip : _booster->GetPlacingChips())
        _chips.push_back(chip.CreateInstance(*instantiator));
    // Chips with more rules choose first, while there are still many cells to choose from: rule
    // counts of 0, 2 and 1 become 2, 1 and 0. _cells follows this order, so the sorting has to be
    // done before the first TryPrepare.
    std::ranges::stable_sort(_chips, std::greater(), [](const auto& chip) { return chip.PlacingRules.size(); });
}

bool ChipBoosterMatch3Reward::TryPrepare(Cells& takenCells)
{
    // A failed attempt can leave some cells behind, so each attempt starts afresh.
    _cells.clear();
    auto free = FindReplaceableCells(takenCells);
    for (const auto& chip : _chips) {
        // A chip without rules takes the first free cell, as all_of is true for an empty range.
        const auto suitable = std::ranges::find_if(free, [&chip](const auto& cell) {
            return std::ranges::all_of(
                chip.PlacingRules, [&](const auto& rule) { return rule->CanBePlaced(*chip.ChipPrefab, *cell); });
        });
        if (suitable == free.end())
            return false;
        _cells.push_back(*suitable);
        // Erasing keeps two chips of this booster off the same cell and leaves the preferred cells
        // in front.
        free.erase(suitable);
    }
    // Reached only when each chip has its cell, so a refusal leaves the caller's list as it was.
    takenCells.insert(takenCells.end(), _cells.begin(), _cells.end());
    return true;
}

ChipBoosterMatch3Reward::Cells ChipBoosterMatch3Reward::FindReplaceableCells(const Cells& takenCells) const
{
    Cells found;
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (IsReplaceable(*cell) && std::ranges::find(takenCells, cell) == takenCells.end())
            found.push_back(cell);
    // With 2 cells for 3 chips the search is given up here, and TryPrepare fails at its first
    // chip.
    if (found.size() < _chips.size())
        return {};
    Core::RandomUtils::RandomShuffle(found, _random);
    // Empty cells and chips open to the ordinary replacement come first; the others are only a
    // fallback. Being stable, the partition keeps the shuffled order within both groups.
    std::ranges::stable_partition(found, [this](const auto& cell) {
        return cell->IsEmpty() || cell->GetChip()->GetStatus().CanBeImpacted(*_replaceImpactType);
    });
    return found;
}

bool ChipBoosterMatch3Reward::IsReplaceable(const CellComponent& cell) const
{
    if (!cell.AllowsBoosterChipGeneration() || !cell.IsChipGenerationEnabled() || !cell.IsStable())
        return false;
    const auto chip = cell.GetChip();
    if (!chip)
        return true;
    const auto& status = chip->GetStatus();
    // The bonus type is the one that Place uses in the end, so the chip must accept it. Accepting
    // the ordinary type only improves the cell's rank.
    return status.CanBeMoved() && status.CanBeShuffled() && status.CanBeImpacted(*_bonusReplaceImpactType);
}

void ChipBoosterMatch3Reward::Give()
{
    std::vector<std::shared_ptr<Impact>> reservations;
    for (const auto& cell : _cells)
        reservations.emplace_back(_impactSystem->ScheduleImpact(*cell, -1, _replaceImpactType))->Begin();
    // The reservations live in the action, so they last until the reward is given or dropped.
    GiveLater([this, reservations = std::move(reservations)] {
        for (size_t i = 0; i < _cells.size(); ++i)
            if (_cells[i])
                Core::Guarded(_cells[i].Get(), [&] { Place(*_chips[i].ChipPrefab, *_cells[i], *reservations[i]); });
    });
}

void ChipBoosterMatch3Reward::Place(const ChipComponent& chipTemplate, CellComponent& cell, Impact& reservation) const
{
    // The chip there is to be hit by the replacement alone.
    reservation.Cancel();
    // The new chip is created at the cell's position, so it does not have to travel there.
    auto& chip = _generationSystem->InstantiateChip(chipTemplate, cell.GetTransform().GetPosition());
    cell.Replacement.ForceReplace(chip, _bonusReplaceImpactType);
}

}
