/*
 * Serves the spawners that have counted enough hits, in the order in which they asked. One routine
 * takes the spawner at the front of the queue, looks for chips that may be replaced, draws the
 * wanted number at random and hands the cells back to the spawner. Later, when a thrown chip
 * arrives, PlaceChip checks the cell once more, since the board has gone on in between.
 */
#include "match3/mechanics/ways/ChipSpawnSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/ICustomRandom.h"
#include "core/util/RandomUtils.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/mechanics/ways/ChipSpawner.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSpawnSystem);

void ChipSpawnSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gridSystem, _fieldStabilizationSystem);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    _replaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
}

void ChipSpawnSystem::ScheduleChipsSpawn(ChipSpawner& spawner)
{
    _scheduledChipSpawners.emplace_back(spawner);
    // A routine that is still running takes the new entry in its loop, so a second one is not
    // started and the spawners keep their order.
    if (!_spawning.IsRunning())
        _spawning = Start(Spawn());
}

bool ChipSpawnSystem::CanBeReplaced(const CellComponent& cell) const
{
    // IsEmpty has to come first, because the later conditions use the cell's chip without a check.
    return !cell.IsEmpty() && cell.IsStable() && !cell.GetChip()->Impacts.WillBeConsumed() &&
        cell.GetChip()->GetStatus().CanBeImpacted(*_replaceImpactType);
}

void ChipSpawnSystem::PlaceChip(
    const Engine::Ref<CellComponent>& cell, const Engine::Ref<ChipComponent>& chip, Impact& impact)
{
    if (cell && chip && CanReceive(*cell, *impact.GetType())) {
        cell->Replacement.Finish(*chip, impact);
    } else if (chip) {
        // The new chip was made beside the board and no cell has taken it, so it has to be
        // disposed of here.
        _instantiator->DisposeGameObject(chip->GetObject());
    }
    // It was not needed in a cell that had become empty.
    if (impact.GetState() == Impact::ExecutionState::Undefined)
        impact.Cancel();
}

bool ChipSpawnSystem::CanReceive(const CellComponent& cell, const ImpactType& replacement)
{
    const auto present = cell.GetChip();
    // An empty cell can take the chip. Otherwise the chip there must have no impact in progress
    // and still allow a replacement.
    return !present || (!present->Impacts.IsInProgress() && present->GetStatus().CanBeImpacted(replacement));
}

ChipSpawnSystem::Cells ChipSpawnSystem::FindTargets(const ChipSpawner& spawner) const
{
    Cells cells;
    // The first test makes sure that there is a chip, which the second one dereferences.
    std::ranges::copy_if(_gridSystem->GetCells(GridArea::CurrentZone), std::back_inserter(cells),
        [&](const auto& cell) { return CanBeReplaced(*cell) && spawner.CanReplace(*cell->GetChip()); });
    return cells;
}

/// The seeded source is asked once for each spawner, however long it has to wait.
Engine::Routine ChipSpawnSystem::Spawn()
{
    while (!_scheduledChipSpawners.empty()) {
        // Waits before each look at the board, so a spawner is served at the earliest one frame
        // after the one before it.
        co_await Engine::NextFrame();
        const auto spawner = _scheduledChipSpawners.front();
        auto cells = spawner ? FindTargets(*spawner) : Cells();
        // With 4 chips to throw and 3 cells found, it tries again each frame while the board is
        // moving, and goes on with 3 once it is stable. The spawner stays at the front meanwhile,
        // so those behind it wait too.
        if (spawner && int(cells.size()) < spawner->GetSpawnedChipsCount() &&
            !_fieldStabilizationSystem->IsFieldStable())
            continue;
        _scheduledChipSpawners.pop_front();
        if (!spawner)
            continue;
        Core::RandomUtils::RandomShuffle(cells, _random);
        // Of 10 shuffled cells the first 4 stay for a count of 4; of 3 cells all stay. Even an
        // empty list is passed on, since the spawner starts its count anew only through
        // SpawnChips.
        cells.resize(std::min(cells.size(), size_t(spawner->GetSpawnedChipsCount())));
        spawner->SpawnChips(cells, _replaceImpactType);
    }
}

}
