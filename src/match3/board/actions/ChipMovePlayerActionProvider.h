/*
 * Declares the provider that offers moves to the collector and also serves the moves it has
 * created. Each move keeps a reference to it and comes back for the grid when listing chips, for
 * the weights when it is weighed, and for PlayerMoves when it is executed. The getters dereference
 * injected members without a check, so they may be called only after InjectDependencies.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/actions/IPlayerActionProvider.h"
#include "match3/board/input/PlayerMoves.h"

namespace Morvane::Match3 {

class GridSystem;
class GridZoneSystem;
class ICombinationSystem;
class IMatchProbeSource;
class IMoveWeights;
class PlayerActionCollector;

/// Finds the moves in the current zone that make a match or a combination.
class ChipMovePlayerActionProvider final : public Core::BaseBehaviour,
                                           public Core::IInjectable,
                                           public Core::IInitable,
                                           public Core::IDisposable,
                                           public IPlayerActionProvider {
public:
    // The collector compares this with the kind it was asked for and skips the provider if they
    // differ.
    PlayerActionKind GetKind() const override { return PlayerActionKind::Move; }
    bool HasPlayerActions(IMatchProbe& probe) override;
    // Appends to the list and leaves what other providers have put there.
    void CollectPlayerActions(std::vector<std::shared_ptr<PlayerAction>>& actions) override;

    const GridSystem& GetGrid() const { return *_grid; }
    PlayerMoves& GetMoves() { return _moves; }
    IMoveWeights& GetWeights() const { return *_weights; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    /// The visitor gives whether to go on.
    template <class Visitor>
    void VisitMoves(IMatchProbe& probe, const Visitor& visitor);
    // None when nothing comes of it if the chips of the two cells change places.
    std::shared_ptr<ChipMovePlayerAction> FindCombination(CellComponent& first, CellComponent& second);
    // Keeps the order of the cells: the first becomes the source, even if it is the empty one.
    std::shared_ptr<ChipMovePlayerAction> FindMatch(IMatchProbe& probe, CellComponent& first, CellComponent& second);

    Engine::Ref<PlayerActionCollector> _collector;
    Engine::Ref<GridSystem> _grid;
    Engine::Ref<GridZoneSystem> _zones;
    Engine::Ref<ICombinationSystem> _combinations;
    Engine::Ref<IMatchProbeSource> _probes;
    Engine::Ref<IMoveWeights> _weights;
    // Also asked during the search whether a move is possible, so finding and executing rest on
    // the same object.
    PlayerMoves _moves;
};

}
