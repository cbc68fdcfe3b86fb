/*
 * Checks a swipe, spends an item on it and swaps the two chips, while listeners decide the timing.
 * SwapChips stores both cells and raises SwapStarted with two holds. Once the start hold is free,
 * Swap moves the chips. When the target cell reports that the glove's movement has stopped,
 * OnMovementStopped raises SwapFinished and Used.
 */
#include "match3/specials/boosters/GloveSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/MovesSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(GloveSystem);

namespace {

    /// Whoever exchanges the two sees no difference.
    bool AreAlike(const Engine::Ref<ChipComponent>& first, const Engine::Ref<ChipComponent>& second)
    {
        // Two chips without tags do not count as alike, so they can still be swapped. Tags are
        // compared in order: the same tags in another order make a difference.
        return first && second && !first->GetTags().GetTotalTags().IsEmpty() &&
            std::ranges::equal(first->GetTags().GetTotalTags(), second->GetTags().GetTotalTags());
    }

}

void GloveSystem::InjectDependencies(Core::DependencyContainer& container)
{
    BaseBoosterSystem::InjectDependencies(container);
    container.Resolve(_gridSystem, _movesSystem);
}

void GloveSystem::Dispose()
{
    BaseBoosterSystem::Dispose();
    _start.Dispose();
    _end.Dispose();
}

void GloveSystem::SwapChips(CellComponent& from, Direction direction)
{
    const auto to = _gridSystem->GetCell(from.GetGridPosition() + GetOffset(direction), GridArea::CurrentZone);
    // A locked _end means that the last swap is still being shown; a new one would overwrite _from
    // and _to under it.
    if (!IsFieldStable() || from.IsEmpty() || !_movesSystem->IsMovePossible(from, to.Get()) || _end.IsLocked())
        return;
    // Tested before the item is spent, so a swap that would change nothing is free and is reported
    // as a denied move.
    if (AreAlike(from.GetChip(), to->GetChip())) {
        _movesSystem->MoveDenied.Raise(from, direction);
        return;
    }
    if (!TrySpendItem())
        return;
    ShowItemCount();
    _from = from;
    _to = to;
    // Subscribed before the holds are handed out, because the release of start below may run Swap
    // at once.
    to->MovementStopped.Add(MovementHandlerType::Glove, this, &GloveSystem::OnMovementStopped);
    auto start = _start.Start();
    auto end = _end.Start();
    SwapStarted.Raise(from, *to, start, end);
    end.Release();
    start.Release();
}

void GloveSystem::Swap()
{
    if (!_from || !_to)
        return;
    _from->SwapChips(*_to, ChipMovementType::Glove);
    SwappingIn.Raise(*_from, *_to);
}

void GloveSystem::OnMovementStopped(CellComponent& cell, ChipMovementType type)
{
    // The cell reports other kinds of movement too; the handler stays in place until the glove's
    // own has ended.
    if (type != ChipMovementType::Glove)
        return;
    cell.MovementStopped.Remove(MovementHandlerType::Glove, this, &GloveSystem::OnMovementStopped);
    SwapFinished.Raise();
    Used.Raise();
}

}
