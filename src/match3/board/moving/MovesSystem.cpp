/*
 * Checks a requested move against the cells and the registered restrictions, then hands it to the
 * combination system or the swap system. MakeMove does not wait for the outcome: swaps,
 * combinations, chip activators and boosters report through events, which are passed on here as
 * counted or uncountable moves. Init subscribes to injected objects, so it has to run after
 * injection.
 */
#include "match3/board/moving/MovesSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Token.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipActivator.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/moving/IMoveRestriction.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/specials/ICombinationSystem.h"
#include "match3/specials/IStrikingBooster.h"

#include <algorithm>
#include <cstdlib>
#include <memory>

namespace Morvane::Match3 {

REGISTER_TYPE(MovesSystem);

namespace {

    bool AreOrthogonalNeighbours(const CellComponent& first, const CellComponent& second)
    {
        const auto distance = first.GetGridPosition() - second.GetGridPosition();
        // Cells (2,3) and (2,4) give 1. A diagonal neighbour gives 2 and the cell itself 0, so
        // neither passes.
        return std::abs(distance.X) + std::abs(distance.Y) == 1;
    }

    bool IsMovable(const CellComponent& cell)
    {
        // An empty cell passes first, so the chip is read only where there is one.
        return cell.IsEmpty() || (cell.IsStable() && cell.GetChip()->GetStatus().CanBeMoved());
    }

}

void MovesSystem::Describe(Engine::TypeBuilder<MovesSystem>& type)
{
    type.Field("_moveDetectionAngle", &MovesSystem::_moveDetectionAngle);
}

void MovesSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_grid, _swapSystem, _combinationSystem);
    _strikingBoosters = container.ResolveList<IStrikingBooster>();
}

void MovesSystem::Init()
{
    _swapSystem->SwapSucceeding.Add(this, &MovesSystem::OnMoveSucceeding);
    _swapSystem->SwapSucceed.Add(this, &MovesSystem::OnMoveSucceed);
    for (const auto& booster : _strikingBoosters) {
        booster->StrikingBegin.Add(this, &MovesSystem::OnStrikingBegin);
        booster->StrikeCompleted.Add(this, &MovesSystem::OnStrikeCompleted);
    }
}

void MovesSystem::Dispose() { _chipActivators.clear(); }

Direction MovesSystem::CalculateMoveDirection(Engine::Vector2 swipe) const
{
    // With 40 degrees to each side of an axis, a swipe 30 degrees off the horizontal counts as
    // horizontal, while one at 45 falls in the gap between 40 and 50 and gives `None`.
    return CalculateNearestAxis(swipe, _moveDetectionAngle);
}

bool MovesSystem::IsMovePossible(const CellComponent& from, const CellComponent* to) const
{
    // The target is null when there is no such cell, so that is checked before it is used. One of
    // the two cells may be empty, but not both. Restrictions that have died are passed over.
    return to && !(from.IsEmpty() && to->IsEmpty()) && AreOrthogonalNeighbours(from, *to) && IsMovable(from) &&
        IsMovable(*to) && std::ranges::all_of(_moveRestrictions, [&](const auto& restriction) {
            return !restriction || restriction->IsMovePossible(from, *to);
        });
}

bool MovesSystem::IsActivationPossible() const
{
    return std::ranges::all_of(
        _moveRestrictions, [](const auto& restriction) { return !restriction || restriction->IsActivationPossible(); });
}

void MovesSystem::MakeMove(CellComponent& from, Direction direction)
{
    const auto target = _grid->GetCell(from.GetGridPosition() + GetOffset(direction), GridArea::CurrentZone);
    // A missing target ends in this branch, so the later ones can dereference it. Combining is
    // asked about before swapping, so chips that combine are not swapped.
    if (!IsMovePossible(from, target.Get()))
        MoveDenied.Raise(from, direction);
    else if (_combinationSystem->CanCombine(from.GetChip(), target->GetChip()))
        Combine(from, *target);
    else
        _swapSystem->SwapChips(from, *target);
}

/// It is under way until it counts, or has failed.
void MovesSystem::Combine(CellComponent& from, CellComponent& to)
{
    ++_runningCombinations;
    // Shared by the copies of the callback below: if the combination drops them all uncalled, the
    // last one lowers the count. That may happen after this system is gone, hence the check of
    // `self`.
    const auto underWay = std::make_shared<Core::Token>([self = Engine::Ref(*this)] {
        if (self)
            --self->_runningCombinations;
    });
    const auto count = [this, underWay] {
        // Released before the event, so a listener that asks for the moves under way no longer
        // finds this one.
        underWay->Release();
        MoveSucceed.Raise();
    };
    _combinationSystem->PerformCombination(from, to, { this, &MovesSystem::OnMoveSucceeding }, { *this, count });
}

int MovesSystem::GetMovesUnderWay() const { return _runningCombinations + _swapSystem->GetRunningSwapsCount(); }

void MovesSystem::RegisterMoveRestriction(IMoveRestriction& restriction)
{
    _moveRestrictions.emplace_back(restriction);
}

void MovesSystem::UnregisterMoveRestriction(IMoveRestriction& restriction)
{
    const auto found = std::ranges::find(_moveRestrictions, Engine::Ref<IMoveRestriction>(restriction));
    if (found != _moveRestrictions.end())
        _moveRestrictions.erase(found);
}

void MovesSystem::RegisterChipActivator(ChipActivator& activator)
{
    // A second subscription would announce each activation as two moves.
    if (std::ranges::find(_chipActivators, &activator) != _chipActivators.end())
        return;
    _chipActivators.emplace_back(activator);
    activator.ChipActivating.Add(this, &MovesSystem::OnActivating);
    activator.ChipActivated.Add(this, &MovesSystem::OnActivated);
}

void MovesSystem::UnregisterChipActivator(ChipActivator& activator)
{
    activator.ChipActivating.Remove(this, &MovesSystem::OnActivating);
    activator.ChipActivated.Remove(this, &MovesSystem::OnActivated);
    std::erase(_chipActivators, &activator);
}

}
