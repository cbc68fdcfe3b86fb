/*
 * Swaps special chips out of the zone just left for ordinary chips of the zone now entered. The
 * work starts from the MovingToNextZone event, to which Init subscribes, so the injected
 * references must be there first. For each movable special chip the handler works out the matching
 * place on the new board, looks for the nearest suitable cell and swaps at once. A flight, when
 * one is set, only shows a swap that has already been made.
 */
#include "match3/specials/SpecialChipsPassage.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/rules/shuffle/ShuffleAttempt.h"
#include "match3/rules/shuffle/ShuffleFlightPresenter.h"
#include "match3/specials/SpecialChipComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SpecialChipsPassage);

namespace {

    bool HoldsSpecialChip(const CellComponent& cell)
    {
        // The empty test has to come first, because the chip is dereferenced right after it.
        return !cell.IsEmpty() && cell.GetChip()->GetStatus().CanBeMoved() &&
            cell.GetChip()->GetObject().Get<SpecialChipComponent>();
    }

    /// One that carries nothing which the new board needs.
    bool HoldsOrdinaryChip(const CellComponent& cell)
    {
        return CanBeSwappedByShuffle(cell) && !cell.GetChip()->GetTags().HasPushedTags();
    }

}

void SpecialChipsPassage::Describe(Engine::TypeBuilder<SpecialChipsPassage>& type)
{
    type.Field("_flight", &SpecialChipsPassage::_flight);
}

void SpecialChipsPassage::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_grid, _zones, _instantiator);
}

void SpecialChipsPassage::Init() { _zones->MovingToNextZone.Add(this, &SpecialChipsPassage::OnMovingToNextZone); }

void SpecialChipsPassage::OnMovingToNextZone()
{
    if (_zones->IsInPreview())
        return;
    const auto left = _zones->GetPreviousActiveZoneRect();
    const auto entered = _zones->GetCurrentActiveZoneRect();
    // If the old zone starts at (0, 0) and the new one at (9, 0), way is (9, 0), and a chip from
    // (3, 4) looks for a target around (12, 4).
    const Engine::Vector2Int way { entered.X - left.X, entered.Y - left.Y };
    for (const auto& cell : _grid->GetCellsIn(left))
        if (HoldsSpecialChip(*cell))
            if (const auto target = FindTarget(cell->GetGridPosition() + way))
                Exchange(*cell, *target);
}

Engine::Ref<CellComponent> SpecialChipsPassage::FindTarget(Engine::Vector2Int place) const
{
    Engine::Ref<CellComponent> nearest;
    const auto getDistance = [place](const Engine::Ref<CellComponent>& cell) {
        return Engine::Vector2(cell->GetGridPosition() - place).Length();
    };
    // The comparison is strict, so of two cells equally far away the one met first wins.
    for (const auto& cell : _grid->GetCells(GridArea::CurrentZone))
        if (HoldsOrdinaryChip(*cell) && (!nearest || getDistance(cell) < getDistance(nearest)))
            nearest = cell;
    return nearest;
}

void SpecialChipsPassage::Exchange(CellComponent& from, CellComponent& to) const
{
    const auto start = from.GetTransform().GetPosition();
    from.SwapChips(to, ChipMovementType::Immediate);
    // After the swap the special chip is in the new cell, so it has to be fetched from there.
    if (_flight)
        _instantiator->Instantiate(_flight, start)->Move(*to.GetChip(), to.GetTransform().GetPosition(), *to.GetChip());
}

}
