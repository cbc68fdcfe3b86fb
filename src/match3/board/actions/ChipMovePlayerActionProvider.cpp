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

void ChipMovePlayerActionProvider::VisitPairs(const PairVisitor& visitor) const
{
    const auto& moves = _moves.GetMovesSystem();
    const auto zone = _zones->GetCurrentActiveZoneRect();
    for (int x = zone.X; x < zone.GetXMax(); ++x)
        for (int y = zone.Y; y < zone.GetYMax(); ++y)
            for (const auto direction : { Direction::Right, Direction::Up }) {
                const Engine::Vector2Int position { x, y };
                const auto source = _grid->GetCell(position, GridArea::CurrentZone);
                const auto target = _grid->GetCell(position + GetOffset(direction), GridArea::CurrentZone);
                if (source && moves.IsMovePossible(*source, target.Get()) && !visitor(*source, *target))
                    return;
            }
}

/// An empty cell can only be the one moved to.
std::shared_ptr<ChipMovePlayerAction> ChipMovePlayerActionProvider::FindCombinationMove(
    CellComponent& first, CellComponent& second)
{
    auto& source = first.IsEmpty() ? second : first;
    auto& target = first.IsEmpty() ? first : second;
    return _combinations->CanCombine(source.GetChip(), target.GetChip())
        ? std::make_shared<ChipMovePlayerAction>(*this, source, target)
        : nullptr;
}

bool ChipMovePlayerActionProvider::HasPlayerActions()
{
    const auto probe = _probes->CreateProbe();
    bool isFound = false;
    VisitPairs([&](CellComponent& source, CellComponent& target) {
        const auto from = source.GetGridPosition();
        const auto to = target.GetGridPosition();
        isFound = bool(FindCombinationMove(source, target));
        if (isFound)
            return false;
        probe->Swap(from, to);
        isFound = probe->HasMatch(from) || probe->HasMatch(to);
        probe->Swap(from, to);
        return !isFound;
    });
    return isFound;
}

void ChipMovePlayerActionProvider::CollectPlayerActions(std::vector<std::shared_ptr<PlayerAction>>& actions)
{
    const auto probe = _probes->CreateProbe();
    VisitPairs([&](CellComponent& source, CellComponent& target) {
        const auto from = source.GetGridPosition();
        const auto to = target.GetGridPosition();
        if (auto combination = FindCombinationMove(source, target)) {
            actions.push_back(std::move(combination));
        } else {
            probe->Swap(from, to);
            auto sourceMatch = probe->FindMatch(from);
            auto targetMatch = probe->FindMatch(to);
            probe->Swap(from, to);
            if (sourceMatch || targetMatch)
                actions.push_back(std::make_shared<ChipMovePlayerAction>(
                    *this, source, target, std::move(sourceMatch), std::move(targetMatch)));
        }
        return true;
    });
}

}
