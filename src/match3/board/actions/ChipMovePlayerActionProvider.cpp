#include "match3/board/actions/ChipMovePlayerActionProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/rules/IMoveWeights.h"
#include "match3/specials/ICombinationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipMovePlayerActionProvider);

void ChipMovePlayerActionProvider::InjectDependencies(Core::DependencyContainer& container)
{
    _collector = container.Resolve<PlayerActionCollector>();
    _grid = container.Resolve<GridSystem>();
    _zones = container.Resolve<GridZoneSystem>();
    _combinations = container.Resolve<ICombinationSystem>();
    _probes = container.Resolve<IMatchProbeSource>();
    _weights = container.Resolve<IMoveWeights>();
    _moves.InjectDependencies(container);
}

void ChipMovePlayerActionProvider::Init() { _collector->RegisterPlayerActionProvider(*this); }

void ChipMovePlayerActionProvider::Dispose()
{
    if (_collector)
        _collector->UnregisterPlayerActionProvider(*this);
}

template <class Visitor>
void ChipMovePlayerActionProvider::VisitMoves(const Visitor& visitor)
{
    const auto probe = _probes->CreateProbe();
    const auto zone = _zones->GetCurrentActiveZoneRect();
    for (int x = zone.X; x < zone.GetXMax(); ++x)
        for (int y = zone.Y; y < zone.GetYMax(); ++y) {
            auto* first = _grid->GetCell({ x, y }).Get();
            if (!first)
                continue;
            for (const auto direction : { Direction::Right, Direction::Up }) {
                auto* second = first->GetCellNearby(direction).Get();
                if (!second || !second->IsInRect(zone))
                    continue;
                // Few pairs are worth a move, so whether it is allowed is asked last.
                const auto move = FindMove(*probe, *first, *second);
                if (move && _moves.GetMovesSystem().IsMovePossible(*first, second) && !visitor(move))
                    return;
            }
        }
}

std::shared_ptr<ChipMovePlayerAction> ChipMovePlayerActionProvider::FindMove(
    IMatchProbe& probe, CellComponent& first, CellComponent& second)
{
    // An empty cell can only be the one moved to.
    auto& source = first.IsEmpty() ? second : first;
    auto& target = first.IsEmpty() ? first : second;
    if (_combinations->CanCombine(source.GetChip(), target.GetChip()))
        return std::make_shared<ChipMovePlayerAction>(*this, source, target);
    auto matches = probe.FindMatches(first.GetGridPosition(), second.GetGridPosition());
    if (!matches.AroundFirst && !matches.AroundSecond)
        return nullptr;
    return std::make_shared<ChipMovePlayerAction>(
        *this, first, second, std::move(matches.AroundFirst), std::move(matches.AroundSecond));
}

bool ChipMovePlayerActionProvider::HasPlayerActions()
{
    bool isFound = false;
    VisitMoves([&](const auto&) {
        isFound = true;
        return false;
    });
    return isFound;
}

void ChipMovePlayerActionProvider::CollectPlayerActions(std::vector<std::shared_ptr<PlayerAction>>& actions)
{
    VisitMoves([&](const auto& move) {
        actions.push_back(move);
        return true;
    });
}

}
