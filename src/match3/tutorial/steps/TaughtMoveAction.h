/*
 * Runs a step that teaches one move on the board. Entry collects the player actions of the kind
 * that the derived class names and keeps the first one it recognises; if there is none, the step
 * finishes. Otherwise the step registers itself as a move restriction and completes when a move
 * succeeds. Exit drops both the action and the restriction.
 */
#pragma once

#include "match3/board/GridSystem.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/moving/IMoveRestriction.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/tutorial/BaseWaitingTutorialAction.h"

#include <algorithm>
#include <memory>

namespace Morvane::Match3 {

/// Teaches one thing that can be done on the board. Until the player has done it, the step decides which moves are
/// allowed; when it can't be done, the step is over at once.
template <class TAsset>
class TaughtMoveAction : public WaitingTutorialAction<TAsset>, public IMoveRestriction {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override
    {
        BaseWaitingTutorialAction::InjectDependencies(container);
        container.Resolve(_grid, _movesSystem, _playerActions);
    }

    virtual PlayerActionKind GetKind() const = 0;
    virtual bool IsTaught(const PlayerAction& action) const = 0;

    GridSystem& GetGrid() const { return *_grid; }
    // Null before entry, after exit, and when the board offers no such action.
    const std::shared_ptr<PlayerAction>& GetTaughtAction() const { return _taughtAction; }

private:
    void OnEnterInternal() override
    {
        const auto actions = _playerActions->CollectPlayerActions(GetKind());
        const auto found = std::ranges::find_if(actions, [this](const auto& each) { return IsTaught(*each); });
        // Returns before the base entry and the registration, so a step that can't be taught
        // doesn't restrict the board.
        if (found == actions.end())
            return this->Finish();
        // Has to be set before InitializePresenters runs: WaitForActivationAction passes it from
        // there to the move suggestion, which dereferences it.
        _taughtAction = *found;
        BaseWaitingTutorialAction::OnEnterInternal();
        _movesSystem->RegisterMoveRestriction(*this);
        _movesSystem->MoveSucceeding.Add(this->WhileEntered(this), &TaughtMoveAction::OnMoveSucceeding);
    }

    void OnExitInternal() override
    {
        BaseWaitingTutorialAction::OnExitInternal();
        _taughtAction = nullptr;
        // Exit may follow an entry that ended early, in which case nothing was registered.
        if (_movesSystem)
            _movesSystem->UnregisterMoveRestriction(*this);
    }

    // The event brings no move to compare, so the step relies on the restriction and the input
    // targets to let through only what is taught.
    void OnMoveSucceeding() { this->OnActionCompleted(); }

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<PlayerActionCollector> _playerActions;
    std::shared_ptr<PlayerAction> _taughtAction;
};

}
