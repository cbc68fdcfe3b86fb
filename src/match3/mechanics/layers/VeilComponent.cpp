/*
 * Blocks a group of cells until enough chips of one kind have been collected. OnLevelBuilt finds
 * the cells, blocks them and registers with the system, which then offers chips through TryTake.
 * Two counters run down from the same amount: one when a chip sets off, the other when it lands.
 * When the first reaches zero, the blocks give way to process locks; when the second does,
 * Consuming is raised, and the object goes once the holds on it are released.
 */
#include "match3/mechanics/layers/VeilComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/mechanics/layers/VeilPresenter.h"
#include "match3/mechanics/layers/VeilSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(VeilComponent);

void VeilComponent::Describe(Engine::TypeBuilder<VeilComponent>& type)
{
    type.Field("_canFallBlocker", &VeilComponent::_canFallBlocker)
        .Field("_lockType", &VeilComponent::_lockType)
        .Field("_projectilePrefab", &VeilComponent::_projectilePrefab)
        .Field("_chipStateTrigger", &VeilComponent::_chipStateTrigger);
}

void VeilComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _system, _instantiator, _chipTagContainer);
}

void VeilComponent::Dispose()
{
    if (_system)
        _system->Unregister(*this);
    _blocks.clear();
    _cellsLocks.clear();
}

// Building

void VeilComponent::Sync(Core::State& state)
{
    ChipTagSynchronizer tags(_chipTagContainer);
    state.Sync("chipTagToConsume", _chipToConsume, tags);
    state.Sync("amountToConsume", _amountToConsume, 1);
    state.Sync("consumePriority", _consumePriority, 0);
    state.Sync("cellsPosition", _cellsPositions);
}

void VeilComponent::OnLevelBuilt()
{
    if (!FindCells()) {
        Engine::Log::Error("A veil is left out: it needs cells, a kind of chip, and at least one of them", this);
        _instantiator->DisposeGameObject(GetObject());
        return;
    }
    _chipsToTake = _chipsToUnlock = _amountToConsume;
    Engine::Vector3 sum;
    for (const auto& cell : _cells) {
        sum += cell->GetTransform().GetPosition();
        _blocks.emplace_back(*cell, _canFallBlocker);
    }
    // FindCells has ensured at least one cell, so this never divides by zero. Cells at (0, 0) and
    // (2, 0) put the veil at (1, 0).
    GetTransform().SetPosition(sum / float(_cells.size()));
    _system->Register(*this);
}

bool VeilComponent::FindCells()
{
    for (const auto position : _cellsPositions)
        _cells.push_back(_gridSystem->GetCell(position));
    // A single position without a cell rejects the whole veil, because the later loops use each
    // entry unchecked.
    const bool areThere = std::ranges::all_of(_cells, [](const auto& cell) { return bool(cell); });
    return areThere && !_cells.empty() && _chipToConsume && _amountToConsume > 0;
}

// Taking chips

bool VeilComponent::IsForChip(const ChipComponent& chip) const { return chip.GetTags().Has(*_chipToConsume); }

bool VeilComponent::TryTake(ChipComponent& chip)
{
    // Chips in flight count as taken: with an amount of 3, a fourth is refused even if none has
    // landed yet.
    if (_chipsToTake == 0)
        return false;
    --_chipsToTake;
    auto& carrier = _instantiator->Instantiate(*_projectilePrefab, chip.GetTransform().GetPosition());
    // The carrier starts where the view is now, which need not be the chip's own position. Without
    // a view it flies empty and still counts.
    if (const auto view = chip.DetachView()) {
        carrier.GetTransform().SetPosition(view->GetViewObject().GetTransform().GetPosition());
        view->GetViewObject().SetParent(&carrier);
        view->SetTrigger(_chipStateTrigger);
    }
    if (_chipsToTake == 0)
        FreeChips();
    const auto flight = carrier.Get<Core::MovementSequence>();
    // Subscribed before the flight starts, so that its end cannot be missed.
    flight->Finished.Add(this, &VeilComponent::OnLanded);
    flight->Move(GetObject().GetInChildren<VeilPresenter>()->GetRingPosition(), Core::AfterMovement::Destroy);
    return true;
}

/// They can fall already while the last ones are on their way, but nothing else happens there.
void VeilComponent::FreeChips()
{
    _blocks.clear();
    // The tokens are kept because they hold the locks, until Dispose clears them.
    for (const auto& cell : _cells)
        _cellsLocks.push_back(cell->Processes.Lock(_lockType));
}

void VeilComponent::OnLanded()
{
    --_chipsToUnlock;
    RequiredChipsCountChanged.Raise();
    if (_chipsToUnlock > 0)
        return;
    // The veil has a hold of its own while listeners take theirs. Releasing it after the event
    // keeps OnConsumed from running halfway through, and lets it run even if nobody took a hold.
    auto consumption = Core::Defer(this, &VeilComponent::OnConsumed);
    Consuming.Raise(consumption);
    consumption.Release();
}

void VeilComponent::OnConsumed() { _instantiator->DisposeGameObject(GetObject()); }

}
