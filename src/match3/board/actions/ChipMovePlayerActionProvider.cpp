/*
 * Walks over neighbouring pairs of cells in the active zone and builds a move for each pair that
 * combines or matches and is allowed. VisitMoves is the shared walk: HasPlayerActions stops it at
 * the first move, while CollectPlayerActions lets it run to the end. The provider is known to the
 * collector from Init to Dispose, so its dependencies must be injected before Init.
 */
#include "match3/board/actions/ChipMovePlayerActionProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagLookup.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/rules/IMoveWeights.h"
#include "match3/specials/ICombinationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipMovePlayerActionProvider);

void ChipMovePlayerActionProvider::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_collector, _grid, _zones, _combinations, _probes, _weights);
    // Held by value and not resolved from the container, so it has to be given its dependencies
    // here.
    _moves.InjectDependencies(container);
}

void ChipMovePlayerActionProvider::Init() { _collector->RegisterPlayerActionProvider(*this); }

void ChipMovePlayerActionProvider::Dispose()
{
    // The reference can be empty, for instance when nothing was injected.
    if (_collector)
        _collector->UnregisterPlayerActionProvider(*this);
}

template <class Visitor>
void ChipMovePlayerActionProvider::VisitMoves(IMatchProbe& probe, const Visitor& visitor)
{
    const auto isLeading = [&tags = _combinations->GetLeadingTags()](const CellComponent& cell) {
        const auto* chip = cell.GetChip().Get();
        return chip && tags.Find(chip->GetTags().GetTotalTags());
    };
    const auto zone = _zones->GetCurrentActiveZoneRect();
    for (int x = zone.X; x < zone.GetXMax(); ++x)
        for (int y = zone.Y; y < zone.GetYMax(); ++y) {
            auto* first = _grid->GetCell({ x, y }).Get();
            if (!first)
                continue;
            const bool isFirstLeading = isLeading(*first);
            // Two directions are enough to meet each pair once: (2,3) with (3,3) is seen from
            // (2,3) and not again from (3,3).
            for (const auto direction : { Direction::Right, Direction::Up }) {
                auto* second = first->GetCellNearby(direction).Get();
                // Neighbours come from the whole grid, so one just beyond the zone's edge has to
                // be turned away here.
                if (!second || !second->IsInRect(zone))
                    continue;
                // One leading chip in the pair is enough to ask for a combination. It takes
                // precedence over a match, and a pair that cannot combine still gets its chance to
                // match.
                auto move = isFirstLeading || isLeading(*second) ? FindCombination(*first, *second) : nullptr;
                if (!move)
                    move = FindMatch(probe, *first, *second);
                // Few pairs are worth a move, so whether it is allowed is asked last.
                if (move && _moves.GetMovesSystem().IsMovePossible(*first, second) && !visitor(move))
                    return;
            }
        }
}

// At least one cell has a chip, because isLeading gives false for an empty one. The source chosen
// below is therefore not empty.
std::shared_ptr<ChipMovePlayerAction> ChipMovePlayerActionProvider::FindCombination(
    CellComponent& first, CellComponent& second)
{
    // An empty cell can only be the one moved to.
    auto& source = first.IsEmpty() ? second : first;
    auto& target = first.IsEmpty() ? first : second;
    return _combinations->CanCombine(source.GetChip(), target.GetChip())
        ? std::make_shared<ChipMovePlayerAction>(*this, source, target)
        : nullptr;
}

std::shared_ptr<ChipMovePlayerAction> ChipMovePlayerActionProvider::FindMatch(
    IMatchProbe& probe, CellComponent& first, CellComponent& second)
{
    auto matches = probe.FindMatches(first.GetGridPosition(), second.GetGridPosition());
    // A move with two empty matches would count as a combination in IsCombination, so none may be
    // built.
    if (matches.AroundFirst.empty() && matches.AroundSecond.empty())
        return nullptr;
    return std::make_shared<ChipMovePlayerAction>(
        *this, first, second, std::move(matches.AroundFirst), std::move(matches.AroundSecond));
}

bool ChipMovePlayerActionProvider::HasPlayerActions(IMatchProbe& probe)
{
    bool isFound = false;
    VisitMoves(probe, [&](const auto&) {
        isFound = true;
        return false;
    });
    return isFound;
}

void ChipMovePlayerActionProvider::CollectPlayerActions(std::vector<std::shared_ptr<PlayerAction>>& actions)
{
    // Comes before the new moves are handed out. They calculate their weights later, at the first
    // GetWeight.
    _weights->ForgetBoard();
    // The probe made here lasts until the whole call has ended, so it covers the walk.
    VisitMoves(*_probes->CreateProbe(), [&](const auto& move) {
        actions.push_back(move);
        return true;
    });
}

}
