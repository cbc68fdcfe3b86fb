#pragma once

#include "match3/board/chip/ChipMovementType.h"
#include "match3/specials/IGlove.h"
#include "match3/specials/boosters/BaseBoosterSystem.h"

namespace Morvane::Match3 {

class GridSystem;
class MovesSystem;

/// The booster that swaps two neighbours without a match.
class GloveSystem final : public BaseBoosterSystem, public IGlove {
public:
    bool IsInHand() const override { return IsActiveAndEnabled(); }
    void SwapChips(CellComponent& from, Direction direction) override;

    /// The chips move when the first hold has been released; the next swap has to wait for the second.
    Engine::Event<CellComponent& /*from*/, CellComponent& /*to*/, Core::Hold& /*start*/, Core::Hold& /*end*/>
        SwapStarted;
    Engine::Event<CellComponent&, CellComponent&> SwappingIn;
    /// The player's chip has arrived.
    Engine::Event<> SwapFinished;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;

    bool IsValidTarget(const CellComponent&) const override { return true; }
    void ScheduleImpacts(CellComponent&, const Striker&) override { }

    void Swap();
    void OnMovementStopped(CellComponent& cell, ChipMovementType type);

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<MovesSystem> _movesSystem;

    Engine::Ref<CellComponent> _from;
    Engine::Ref<CellComponent> _to;
    Core::DeferredInvocation _start { [this] { Swap(); } };
    Core::DeferredInvocation _end { [] { } }; ///< held while a swap is shown
};

}
