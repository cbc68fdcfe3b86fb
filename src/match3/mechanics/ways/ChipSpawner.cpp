/*
 * Counts the hits on its chip and, at the threshold, asks ChipSpawnSystem for cells, which come
 * back through SpawnChips. That makes the new chips, starts a replacement in each cell and tells
 * listeners, who can delay each arrival and the end of the throw with the holds they are given.
 * Until OnThrown runs, the spawner counts as unstable and keeps its controls mode. The chips may
 * still be in flight when it begins to count again.
 */
#include "match3/mechanics/ways/ChipSpawner.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/mechanics/ways/ChipSpawnSystem.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/generation/IRewardSequence.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSpawner);

void ChipSpawner::Describe(Engine::TypeBuilder<ChipSpawner>& type)
{
    type.Field("_spawnedChip", &ChipSpawner::_spawnedChip)
        .Field("_spawnedChipsCount", &ChipSpawner::_spawnedChipsCount)
        .Field("_impactToSpawn", &ChipSpawner::_impactToSpawn)
        .Field("_gameControlsMode", &ChipSpawner::_gameControlsMode)
        .Field("_ignoredBaseChipTags", &ChipSpawner::_ignoredBaseChipTags);
}

void ChipSpawner::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _generationSystem, _chipSpawnSystem, _gameControlsSystem, _fieldStabilizationSystem, _rewardSequence);
    _chip = GetObject().Get<ChipComponent>();
}

void ChipSpawner::OnEnabled()
{
    _chip->Impacts.Impacting.Add(WhileEnabled(this), &ChipSpawner::OnChipImpacting);
    _rewardSequence->Performing.Add(WhileEnabled(this), &ChipSpawner::OnRewardSequencePerforming);
    _fieldStabilizationSystem->AddDestabilizer(*this);
}

void ChipSpawner::OnDisabled()
{
    if (_fieldStabilizationSystem)
        _fieldStabilizationSystem->RemoveDestabilizer(*this);
    // A throw may be cut short by disabling, and then the controls mode must not stay on.
    _mode.Release();
}

// Counting

void ChipSpawner::OnChipImpacting(ChipComponent&, const ImpactTypeRef&, int impactValue, int receivedImpactValue)
{
    // A full counter stays full until OnThrown, so hits that come while the spawner waits for
    // cells are dropped and it is queued once for each throw.
    if (!_isActive || _impactCounter >= _impactToSpawn || _isThrowing)
        return;
    // The value of a hit that costs health counts that health twice.
    SetImpactCounter(_impactCounter + (receivedImpactValue > 0 ? receivedImpactValue : impactValue));
    // The counter can pass the threshold: with 3 needed, 2 counted and a hit of 2, it stands at 4,
    // and the surplus is lost when it goes back to 0.
    if (_impactCounter >= _impactToSpawn)
        _chipSpawnSystem->ScheduleChipsSpawn(*this);
}

void ChipSpawner::SetImpactCounter(int value)
{
    // Listeners hear of real changes only.
    if (_impactCounter == value)
        return;
    _impactCounter = value;
    ImpactCounterChanged.Raise(value);
}

// Throwing

bool ChipSpawner::CanReplace(const ChipComponent& chip) const
{
    // Its own kind is the first ignored tag that the template carries. If it carries none of them,
    // any chip may be replaced.
    const auto ownKind = _spawnedChip->GetTags().FindFirstOf(_ignoredBaseChipTags, NestedChips::Visible);
    return !ownKind || !chip.GetTags().Has(*ownKind, NestedChips::Visible);
}

void ChipSpawner::SpawnChips(
    const std::vector<Engine::Ref<CellComponent>>& targetCells, const ImpactTypeRef& replaceImpactType)
{
    // Set before TellDestabilized, so that IsStable already answers false when the board is told.
    _isThrowing = true;
    _mode = _gameControlsSystem->EnableMode(_gameControlsMode);
    TellDestabilized();
    std::vector<SpawningChip> chips;
    for (const auto& cell : targetCells) {
        // The chip stands at the cell's position but is not in the cell until PlaceChip finishes
        // the replacement.
        const Engine::Ref chip(_generationSystem->InstantiateChip(*_spawnedChip, cell->GetTransform().GetPosition()));
        const auto impact = cell->Replacement.Start(*chip, replaceImpactType);
        // Captures copies and not the spawner itself, which may be replaced or gone before the
        // chip arrives. The impact is kept alive by the copy as well.
        auto arrive = [system = _chipSpawnSystem, cell, chip, impact] {
            if (system && system->IsActiveAndEnabled())
                system->PlaceChip(cell, chip, *impact);
        };
        chips.push_back({ chip, cell, Core::Defer(std::move(arrive)) });
    }
    auto throwing = Core::Defer(this, &ChipSpawner::OnThrown);
    ChipSpawning.Raise(chips, throwing);
    // Gives up the spawner's own share of each hold. Where no listener has locked one, the chip
    // arrives right here; otherwise it arrives when the last holder lets go.
    for (auto& chip : chips)
        chip.Arrival.Release();
    throwing.Release();
}

void ChipSpawner::OnThrown()
{
    // Cleared before TellStabilized, so that IsStable is true again by the time the board is told.
    _isThrowing = false;
    SetImpactCounter(0);
    _mode.Release();
    TellStabilized();
}

}
