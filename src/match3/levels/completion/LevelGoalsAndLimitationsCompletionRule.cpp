/*
 * Works out the level's state from the events of goals and limitations. Goals lead through
 * Succeeding to Succeeded. A limitation that runs out leads through RunOut to Failing or
 * Succeeding, and OnSettled makes that final once the field is stable. A goal that gets away or a
 * refill can lead back to NotCompleted. _limitationsEnd remembers a limit that ran out while
 * another state was in force, so that it can still take effect later. Listeners hear of changes
 * through SetState.
 */
#include "match3/levels/completion/LevelGoalsAndLimitationsCompletionRule.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/CheatPanel.h"
#include "engine/DebugPage.h"
#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/rules/shuffle/ShuffleSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

using enum LevelCompletionState;

REGISTER_TYPE(LevelGoalsAndLimitationsCompletionRule);

void LevelGoalsAndLimitationsCompletionRule::Describe(Engine::TypeBuilder<LevelGoalsAndLimitationsCompletionRule>& type)
{
    type.Field("_category", &LevelGoalsAndLimitationsCompletionRule::_category)
        .Field("_stabilizationOrder", &LevelGoalsAndLimitationsCompletionRule::_stabilizationOrder);
}

void LevelGoalsAndLimitationsCompletionRule::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_goalsSystem, _limitationsSystem, _shuffleSystem, _fieldStabilizationSystem);
    _cheatPanel = container.ResolveOptional<Core::CheatPanel>();
}

void LevelGoalsAndLimitationsCompletionRule::OnEnabled()
{
    _state = NotCompleted;
    _limitationsEnd.reset();
    Watch();
    if (_cheatPanel)
        _cheatPanel->AddDrawer(_category, { WhileEnabled(this), &LevelGoalsAndLimitationsCompletionRule::DrawCheats });
    _shuffleSystem->ShuffleFailed.Add(WhileEnabled(this), &LevelGoalsAndLimitationsCompletionRule::OnShuffleFailed);
    // With no goals, all_of over the empty list would be true and count as a win.
    if (GetGoals().empty())
        throw Engine::InvalidOperationError("Can't find any goals.");
}

const LevelGoalsAndLimitationsCompletionRule::Requirements& LevelGoalsAndLimitationsCompletionRule::GetGoals() const
{
    return _goalsSystem->GetGoals();
}

const LevelGoalsAndLimitationsCompletionRule::Requirements&
LevelGoalsAndLimitationsCompletionRule::GetLimitations() const
{
    return _limitationsSystem->GetLimitations();
}

void LevelGoalsAndLimitationsCompletionRule::Watch()
{
    for (const auto& goal : GetGoals()) {
        goal->Reaching.Add(this, &LevelGoalsAndLimitationsCompletionRule::OnGoalReaching);
        goal->Reached.Add(this, &LevelGoalsAndLimitationsCompletionRule::OnGoalReached);
        goal->Changed.Add(this, &LevelGoalsAndLimitationsCompletionRule::OnGoalChanged);
    }
    for (const auto& limitation : GetLimitations())
        limitation->Changed.Add(this, &LevelGoalsAndLimitationsCompletionRule::OnLimitationChanged);
}

bool LevelGoalsAndLimitationsCompletionRule::IsStable() const
{
    return std::ranges::all_of(GetGoals(), [](const auto& goal) { return goal->IsStable(); });
}

/// What still comes free must not fly to a goal that is shown in a popup only.
void LevelGoalsAndLimitationsCompletionRule::Deactivate()
{
    // Listening ends before the goals are closed, so that nothing Close raises can still move
    // _state.
    EndListening();
    for (const auto& goal : GetGoals())
        goal->Close();
}

void LevelGoalsAndLimitationsCompletionRule::SetState(LevelCompletionState state)
{
    // Setting the same state again is silent, so several goals reporting in a row raise one event.
    if (std::exchange(_state, state) == state)
        return;
    // Failed keeps listening, because a refill or a late goal can still undo the loss.
    if (state == Succeeded || state == Canceled)
        EndListening();
    LevelCompletionStateChanged.Raise(state);
}

void LevelGoalsAndLimitationsCompletionRule::OnGoalReaching()
{
    if (std::ranges::all_of(GetGoals(), [](const auto& goal) { return goal->IsReachingOrReached(); }))
        SetState(Succeeding);
}

void LevelGoalsAndLimitationsCompletionRule::OnGoalReached()
{
    if (std::ranges::all_of(GetGoals(), [](const auto& goal) { return goal->IsReached(); }))
        SetState(Succeeded);
}

/// A goal can get away again: new chips of a kind that was to be cleared, for instance.
void LevelGoalsAndLimitationsCompletionRule::OnGoalChanged()
{
    // A limit that ends in a win keeps the level winning whatever the goals do.
    const bool isWinning = _limitationsEnd == ModificationType::LevelSucceeded ||
        std::ranges::all_of(GetGoals(), [](const auto& goal) { return goal->IsReachingOrReached(); });
    if (_state != Succeeding || isWinning)
        return;
    SetState(NotCompleted);
    // The limit ran out during Succeeding, when OnLimitationChanged only noted it. With
    // LevelFailed noted, the state goes from Succeeding to NotCompleted, then to Failing, and on
    // to Failed if the board settles without a further change.
    if (_limitationsEnd)
        RunOut();
}

void LevelGoalsAndLimitationsCompletionRule::OnLimitationChanged(ModificationType type)
{
    if (type == ModificationType::Changed)
        return;
    if (type == ModificationType::Refilled) {
        _limitationsEnd.reset();
        if (_state == Failing || _state == Failed) {
            // Otherwise a pending OnSettled would find NotCompleted and turn it into Failed.
            StopWaitingForBoard();
            SetState(NotCompleted);
        }
        return;
    }
    _limitationsEnd = type;
    // In other states the type is only kept, for OnGoalChanged to act on.
    if (_state == NotCompleted)
        RunOut();
}

/// The board's last chips may still change how the level ends.
void LevelGoalsAndLimitationsCompletionRule::RunOut()
{
    SetState(_limitationsEnd == ModificationType::LevelFailed ? Failing : Succeeding);
    // On a field that is already stable the result is final at once, with no handler added.
    if (_fieldStabilizationSystem->IsFieldStable())
        OnSettled();
    else
        _fieldStabilizationSystem->AddStabilizationHandler(
            { this, &LevelGoalsAndLimitationsCompletionRule::OnSettled }, _stabilizationOrder);
}

void LevelGoalsAndLimitationsCompletionRule::StopWaitingForBoard()
{
    _fieldStabilizationSystem->RemoveStabilizationHandler({ this, &LevelGoalsAndLimitationsCompletionRule::OnSettled });
}

void LevelGoalsAndLimitationsCompletionRule::OnSettled()
{
    // Removed first, so that one running out is settled once. This also runs with no handler
    // added, when RunOut came straight here.
    StopWaitingForBoard();
    // Example: the last move is spent and the state is Failing; a falling chip then brings the
    // last goal to reaching, which makes it Succeeding; the board settles and the result is
    // Succeeded. Without that chip it is Failed.
    SetState(_state == Succeeding || _state == Succeeded ? Succeeded : Failed);
}

/// A board without moves can't take away a win: the bonus chips may well have emptied it.
void LevelGoalsAndLimitationsCompletionRule::OnShuffleFailed()
{
    if (_state != Succeeding && _state != Succeeded)
        SetState(Canceled);
}

void LevelGoalsAndLimitationsCompletionRule::DrawCheats(Engine::DebugPage& page)
{
    if (page.Button("Lose level"))
        SetReached(GetLimitations());
    if (page.Button("Complete level"))
        SetReached(GetGoals());
}

void LevelGoalsAndLimitationsCompletionRule::SetReached(const Requirements& requirements)
{
    for (const auto& requirement : requirements)
        requirement->SetReached();
    // The panel exists here: this is reached only from DrawCheats, which is added as a drawer only
    // when a panel was resolved.
    _cheatPanel->Hide();
}

}
