#pragma once

#include "match3/board/moving/IMoveRestriction.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/MovesLimitationBase.h"

namespace Morvane::Core {
class CheatPanel;
class CountedItemInstance;
}

namespace Morvane::Engine {
class DebugPage;
}

namespace Morvane::Match3 {

class LevelFailureSystem;
class MovesSystem;

/// Counts the player's successful moves. Moves that he receives during the level are taken off the count at once.
class MovesLimitationInstance : public CountedRequirementInstance, public IMoveRestriction {
public:
    explicit MovesLimitationInstance(MovesLimitationBase& requirement)
        : CountedRequirementInstance(requirement)
    {
    }

    /// More than the level gave when moves came in before any was made.
    int GetRemainingMoves() const { return GetRequiredCount() - GetCounter(); }
    /// A goal can be reached while the move that does it has still to be counted; that one is not left.
    int GetUnusedMoves() const { return GetRemainingMoves() - int(_isMoveSucceeding); }
    int GetRewardBonusPrice() const { return GetLimitation().GetRewardBonusPrice(); }

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    bool IsMovePossible(const CellComponent&, const CellComponent&) const override { return IsActivationPossible(); }
    bool IsActivationPossible() const override;

private:
    void OnMoveSucceeding() { _isMoveSucceeding = true; }
    void OnMoveSucceed();
    void OnItemCountChanged(int count);
    void DrawCheats(Engine::DebugPage& page);
    const MovesLimitationBase& GetLimitation() const
    {
        return static_cast<const MovesLimitationBase&>(GetBaseRequirement());
    }

    bool _isMoveSucceeding = false;

    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<Core::CountedItemInstance> _movesItem;
    Engine::Ref<Core::CheatPanel> _cheatPanel;
    Engine::Ref<LevelFailureSystem> _levelFailureSystem;
};

}
