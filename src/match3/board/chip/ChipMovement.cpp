/*
 * Counts a chip's running movements and reports when they end. Start and MoveTo both go through
 * BeginOne and give out a hold, whose last release leads to EndOne. _movements counts both kinds,
 * _moves only ways into a container.
 */
#include "match3/board/chip/ChipMovement.h"

#include "engine/Transform.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/IChipViewParent.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

Core::Hold ChipMovement::Defer(Ends& ends, void (ChipMovement::*end)())
{
    const auto free = std::ranges::find_if(ends, [](const auto& each) { return !each.IsLocked(); });
    // Each running movement needs its own end; one that nobody holds any more is used again.
    return (free != ends.end() ? *free : ends.emplace_back([this, end] { (this->*end)(); })).Start();
}

Core::Hold ChipMovement::Start(ChipMovementType type)
{
    _chip.PrepareViewForMove();
    BeginOne(type);
    auto end = Defer(_ends, &ChipMovement::EndOne);
    Started.Raise(_chip, end);
    return end;
}

void ChipMovement::MoveTo(ChipContainerComponent& container, ChipMove move)
{
    BeginOne(move.Type);
    // The object is at its goal before Moving is raised; listeners only show the way there.
    _chip.PlaceObject(container.GetTransform().GetPosition());
    ++_moves;
    auto end = Defer(_moveEnds, &ChipMovement::EndMove);
    Moving.Raise(move, end);
    end.Release();
}

void ChipMovement::EndMove()
{
    --_moves;
    // The cell hears of each move that stops, but of the finish only with the last movement.
    // EndOne clears _type, so it is read before.
    if (const auto cell = _chip.GetCell())
        cell->OnChipMovingStopped(*_type);
    EndOne();
}

void ChipMovement::MoveToSilently(const ChipContainerComponent& container)
{
    _chip.PlaceObject(container.GetTransform().GetPosition());
}

void ChipMovement::BeginOne(ChipMovementType type)
{
    const auto previous = std::exchange(_type, type);
    // Asked before the count goes up, so a first movement never reports an older type.
    if (IsMoving() && previous && previous != type)
        Moved.Raise(_chip, *previous);
    if (_movements++ == 0)
        _chip.TellDestabilized();
}

void ChipMovement::EndOne()
{
    // Of two movements the first to end only lowers the count to 1; the second reports.
    if (--_movements > 0)
        return;
    const auto type = *std::exchange(_type, std::nullopt);
    if (const auto cell = _chip.GetCell())
        cell->OnChipMovingFinished(type);
    Moved.Raise(_chip, type);
    _chip.TellStabilized();
}

void ChipMovement::Cancel()
{
    // The chip is told neither Moved nor stabilized.
    std::exchange(_ends, {}).clear();
    std::exchange(_moveEnds, {}).clear();
    _type.reset();
    _movements = 0;
    _moves = 0;
}

}
