#include "match3/board/chip/ChipMovement.h"

#include "engine/Transform.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/IChipViewParent.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

template <class Call>
Core::Hold ChipMovement::Defer(Call call)
{
    std::erase_if(_ends, [](const auto& end) { return !end.IsLocked(); });
    return _ends.emplace_back(std::move(call)).Start();
}

Core::Hold ChipMovement::Start(ChipMovementType type)
{
    _chip.PrepareViewForMove();
    BeginOne(type);
    auto end = Defer([this] { EndOne(); });
    Started.Raise(_chip, end);
    return end;
}

void ChipMovement::MoveTo(ChipContainerComponent& container, ChipMove move, std::function<void()> ended)
{
    BeginOne(move.Type);
    _chip.PlaceObject(container.GetTransform().GetPosition());
    ++_moves;
    auto end = Defer([this, ended = std::move(ended)] {
        --_moves;
        if (const auto cell = _chip.GetCell())
            cell->OnChipMovingStopped(*_type);
        EndOne();
        if (ended)
            ended();
    });
    Moving.Raise(move, end);
    end.Release();
}

void ChipMovement::MoveToSilently(const ChipContainerComponent& container)
{
    _chip.PlaceObject(container.GetTransform().GetPosition());
}

void ChipMovement::BeginOne(ChipMovementType type)
{
    const auto previous = std::exchange(_type, type);
    if (IsMoving() && previous && previous != type)
        Moved.Raise(_chip, *previous);
    if (_movements++ == 0)
        _chip.Destabilized.Raise();
}

void ChipMovement::EndOne()
{
    if (--_movements > 0)
        return;
    const auto type = *std::exchange(_type, std::nullopt);
    if (const auto cell = _chip.GetCell())
        cell->OnChipMovingFinished(type);
    Moved.Raise(_chip, type);
    _chip.Stabilized.Raise();
}

void ChipMovement::Cancel()
{
    std::exchange(_ends, {}).clear();
    _type.reset();
    _movements = 0;
    _moves = 0;
}

}
