/*
 * Shows a spawner's counter as the state of its view and stages its throws. When the spawner
 * announces new chips, their cells are locked, their views hidden and their arrivals held back in
 * _throws. ThrowAll then plays the animation and gives each entry to a flight, which ends the lock
 * and the hold on landing. If the view is disposed of first, the waiting entries arrive without a
 * flight.
 */
#include "match3/mechanics/ways/ChipSpawnerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/mechanics/ways/ChipSpawnerFlightPresenter.h"
#include "match3/rules/feedback/Match3Sounds.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSpawnerPresenter);

void ChipSpawnerPresenter::Describe(Engine::TypeBuilder<ChipSpawnerPresenter>& type)
{
    type.Base<ChipStateSkeletalPresenter>()
        .Field("_spawnAnimationName", &ChipSpawnerPresenter::_spawnAnimationName)
        .Field("_flight", &ChipSpawnerPresenter::_flight)
        .Field("_spawnEffect", &ChipSpawnerPresenter::_spawnEffect)
        .Field("_spawnSound", &ChipSpawnerPresenter::_spawnSound)
        .Field("_spawnOrigin", &ChipSpawnerPresenter::_spawnOrigin)
        .Field("_lockImpactType", &ChipSpawnerPresenter::_lockImpactType);
}

void ChipSpawnerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    ChipStateSkeletalPresenter::InjectDependencies(container);
    container.Resolve(_impactSystem, _sounds);
}

/// What it had still to throw arrives at once.
void ChipSpawnerPresenter::Dispose()
{
    // Emptying the list first means that each entry is delivered once, either here or by ThrowAll.
    for (auto& each : std::exchange(_throws, {}))
        ChipSpawnerFlightPresenter::Arrive(each.Chip, *each.CellLock, std::move(each.Arrival));
}

void ChipSpawnerPresenter::Listen(ChipComponent& chip)
{
    // Used without a check, so this view belongs only on chips that have a ChipSpawner.
    const auto spawner = chip.GetObject().Get<ChipSpawner>();
    spawner->ImpactCounterChanged.Add(WhileFollowing(this), &ChipSpawnerPresenter::OnStateChanged);
    spawner->ChipSpawning.Add(WhileFollowing(this), &ChipSpawnerPresenter::OnChipSpawning);
    // The event reports changes only, so the present count has to be shown by hand.
    ShowState(spawner->GetImpactCounter());
}

int ChipSpawnerPresenter::GetState(const ChipComponent& chip) const
{
    return chip.GetObject().Get<ChipSpawner>()->GetImpactCounter();
}

void ChipSpawnerPresenter::OnChipSpawning(
    const std::vector<ChipSpawner::SpawningChip>& chips, const Core::Hold& throwing)
{
    for (const auto& spawning : chips) {
        // An impact of value 0, begun at once and cancelled on landing, only serves to keep the
        // cell busy.
        auto cellLock = _impactSystem->ScheduleImpact(*spawning.TargetCell, 0, _lockImpactType);
        cellLock->Begin();
        // A copy of this view will fly, so the real one stays hidden until Arrive turns it on
        // again.
        if (const auto view = spawning.Chip->GetPresenter())
            view->GetViewObject().SetActive(false);
        _throws.push_back({ spawning.Chip, std::move(cellLock), ViewHold(*this, spawning.Arrival) });
    }
    // The hold goes into the routine, so the spawner keeps throwing while the animation plays.
    Start(ThrowAll(ViewHold(*this, throwing)));
}

Engine::Routine ChipSpawnerPresenter::ThrowAll(ViewHold throwing)
{
    co_await PlayToEnd(_spawnAnimationName);
    // Read after the animation, so the flights start from where the origin is at that moment.
    const auto origin = _spawnOrigin->GetPosition();
    if (_spawnEffect)
        GetInstantiator().Instantiate(*_spawnEffect, origin);
    _sounds->Play(_spawnSound);
    // Finds nothing if Dispose has already delivered the chips during the animation.
    for (auto& each : std::exchange(_throws, {}))
        GetInstantiator().Instantiate(_flight, origin)->Move(each.Chip, each.CellLock, std::move(each.Arrival));
    // The copies have taken off. Once no one else holds the throw, the spawner counts hits again,
    // although its chips have yet to land.
    throwing.Release();
}

}
