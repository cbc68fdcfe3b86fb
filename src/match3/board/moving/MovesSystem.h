#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "match3/board/Direction.h"

#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipActivator;
class GridSystem;
class ICombinationSystem;
class IMoveRestriction;
class IStrikingBooster;
class SwapSystem;

/// The gate for the player's moves: decides whether one is allowed, starts it, and announces which moves happened.
class MovesSystem final : public Core::BaseBehaviour,
                          public Core::IInjectable,
                          public Core::IInitable,
                          public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<MovesSystem>& type);

    /// The direction of a swipe; `None` for one between two axes.
    Direction CalculateMoveDirection(Engine::Vector2 swipe) const;
    /// Whether the player may exchange what is in two neighbours. Match or not is decided when the swap has ended.
    bool IsMovePossible(const CellComponent& from, const CellComponent* to) const;
    /// The same for a tap that sets off a chip.
    bool IsActivationPossible() const;
    /// Starts a combination or a swap and returns; the events tell the rest.
    void MakeMove(CellComponent& from, Direction direction);
    /// Those that may still count.
    int GetMovesUnderWay() const;

    void RegisterMoveRestriction(IMoveRestriction& restriction);
    void UnregisterMoveRestriction(IMoveRestriction& restriction);
    /// Activations of the chip count as moves from now on.
    void RegisterChipActivator(ChipActivator& activator);
    void UnregisterChipActivator(ChipActivator& activator);

    /// With the requested source and direction.
    Engine::Event<CellComponent&, Direction> MoveDenied;
    /// Once for each counted move: a swap with a match, a combination, an activated chip. First before its matches or
    /// impacts, then after.
    Engine::Event<> MoveSucceeding;
    Engine::Event<> MoveSucceed;
    /// The same for strikes of boosters.
    Engine::Event<> UncountableMoveSucceeding;
    Engine::Event<> UncountableMoveSucceed;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void Combine(CellComponent& from, CellComponent& to);
    void OnMoveSucceeding() { MoveSucceeding.Raise(); }
    void OnMoveSucceed() { MoveSucceed.Raise(); }
    void OnActivating() { MoveSucceeding.Raise(); }
    void OnActivated() { MoveSucceed.Raise(); }
    void OnStrikingBegin() { UncountableMoveSucceeding.Raise(); }
    void OnStrikeCompleted() { UncountableMoveSucceed.Raise(); }

    float _moveDetectionAngle = 40; ///< half of the cone around each axis, in degrees

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<SwapSystem> _swapSystem;
    Engine::Ref<ICombinationSystem> _combinationSystem;
    std::vector<Engine::Ref<IStrikingBooster>> _strikingBoosters;

    std::vector<Engine::Ref<ChipActivator>> _chipActivators;
    std::vector<Engine::Ref<IMoveRestriction>> _moveRestrictions;
    int _runningCombinations = 0; ///< that have not been counted yet
};

}
