/*
 * Turns the rule's state changes into the end of a level. OnStateChanged locks the controls and,
 * for a win or a loss, starts the EndLevel routine, which waits for the board, looks at the state
 * again and takes the won or the lost path. Both paths finish in RaiseEnded, as does FailLevel
 * without waiting. A return to NotCompleted stops the routine and unlocks. Init must come after
 * InjectDependencies, since it uses the resolved rule and controls.
 */
#include "match3/levels/completion/LevelCompletionSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Guarded.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/generation/IRewardSequence.h"

#include <utility>

namespace Morvane::Match3 {

using Core::Guarded;

REGISTER_TYPE(LevelCompletionSystem);

void LevelCompletionSystem::Describe(Engine::TypeBuilder<LevelCompletionSystem>& type)
{
    type.Field("_controlsMode", &LevelCompletionSystem::_controlsMode)
        .Field("_levelCompletedEventAsset", &LevelCompletionSystem::_levelCompletedEventAsset);
}

void LevelCompletionSystem::AddLevelSucceedingEventHandler(
    const Handler& handler, LevelSucceedingEventReceivingOrder order)
{
    _levelSucceeding.Add(handler, int(order));
}

void LevelCompletionSystem::AddLevelSucceededEventHandler(
    const Handler& handler, LevelSucceededEventReceivingOrder order)
{
    _levelSucceeded.Add(handler, int(order));
}

void LevelCompletionSystem::AddLevelFailingEventHandler(
    const FailingHandler& handler, LevelFailingEventReceivingOrder order)
{
    _levelFailing.Add(handler, int(order));
}

void LevelCompletionSystem::AddLevelEndedEventHandler(const EndedHandler& handler, LevelEndedEventReceivingOrder order)
{
    _levelEnded.Add(handler, int(order));
}

void LevelCompletionSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_rule, _gameControlsSystem, _fieldStabilizationSystem, _popupSystem);
    _levelCompletedEvent = container.Resolve<Core::DataVariablesManager>()->GetEventShared<>(_levelCompletedEventAsset);
    // Both may be missing from a level, so their uses test for them first.
    _generationSystem = container.ResolveOptional<GenerationSystem>();
    _rewardSequence = container.ResolveOptional<IRewardSequence>();
}

void LevelCompletionSystem::Init()
{
    SetEnabled(true);
    _hasEnded = false;
    _controlsContext = _gameControlsSystem->GetDefaultContext();
    _rule->LevelCompletionStateChanged.Add(this, &LevelCompletionSystem::OnStateChanged);
    if (_generationSystem)
        AddLevelSucceededEventHandler({ _generationSystem.Get(), &GenerationSystem::OnLevelSucceeded },
            LevelSucceededEventReceivingOrder::GenerationSystem);
}

void LevelCompletionSystem::Dispose() { UnlockControls(); }

void LevelCompletionSystem::OnDisabled()
{
    UnlockControls();
    CancelLevelEndingRoutine();
}

bool LevelCompletionSystem::IsFailed() const
{
    const auto state = _rule->GetState();
    // Failing counts too, so this is already true while the board settles after the last move;
    // Canceled does not count.
    return state == LevelCompletionState::Failing || state == LevelCompletionState::Failed;
}

void LevelCompletionSystem::OnStateChanged(LevelCompletionState state)
{
    if (state == LevelCompletionState::NotCompleted) {
        CancelLevelEndingRoutine();
        UnlockControls();
        return;
    }
    // Succeeding and Failing get here too: the controls are locked as soon as an end is in sight.
    // Failing does nothing more.
    LockControls();
    if (state == LevelCompletionState::Succeeding)
        _levelSucceeding.Invoke();
    else if (state == LevelCompletionState::Succeeded)
        Succeed();
    else if (state == LevelCompletionState::Failed)
        StartEnding();
    else if (state == LevelCompletionState::Canceled)
        FailLevel(LevelResult::Lose);
}

/// Pays before anything is shown, so that a win counts even when the game is closed now.
void LevelCompletionSystem::Succeed()
{
    // Started before the handlers, so one that calls CancelLevelEndingRoutine stops this ending.
    // Rewards are still shown after the handlers have run, because EndLevel waits at least one
    // frame.
    StartEnding();
    _levelSucceeded.Invoke();
    if (_rewardSequence)
        Guarded(this, [&] { _rewardSequence->OnLevelSucceeded(); });
    if (_levelCompletedEvent)
        _levelCompletedEvent->Raise();
}

void LevelCompletionSystem::FailLevel(LevelResult result)
{
    // The routine is stopped first, or it could carry on with rewards or offers after the level
    // has ended.
    CancelLevelEndingRoutine();
    _rule->Deactivate();
    LockControls();
    RaiseEnded(false, result);
}

void LevelCompletionSystem::StartEnding()
{
    // One ending at a time: a goal reached after Failed replaces the lost ending that is still
    // waiting with a won one.
    CancelLevelEndingRoutine();
    Start(EndLevel());
}

Engine::Routine LevelCompletionSystem::EndLevel()
{
    Guarded(this, [&] { _popupSystem->HideAll(); });
    co_await WaitUntilReady();
    // Read again, since the state can change during the wait.
    if (_rule->GetState() == LevelCompletionState::Succeeded)
        co_await EndWonLevel();
    else if (_rule->GetState() == LevelCompletionState::Failed)
        co_await EndLostLevel();
    // Without an end, as after a loss averted by more moves, play goes on and needs the controls.
    // After an end the lock is kept.
    if (!_hasEnded)
        UnlockControls();
}

/// A chip that never lands must not keep the player in a locked level.
Engine::Routine LevelCompletionSystem::WaitUntilReady()
{
    float waited = 0;
    do {
        waited += co_await Engine::NextFrame();
        // Time under a popup is not counted: if one opens after 20 seconds of unrest, the 30
        // seconds start afresh when it closes.
        if (_popupSystem->GetCurrentPopup())
            waited = 0;
    } while (!IsReadyToEnd() && waited < LongestSettling);
    if (!IsReadyToEnd())
        Engine::Log::Error("The board does not settle; the level ends all the same", this);
}

bool LevelCompletionSystem::IsReadyToEnd() const
{
    return !_popupSystem->GetCurrentPopup() && _fieldStabilizationSystem->IsFieldStable() && _rule->IsStable();
}

/// Rewards that can't be shown are paid already, so the level ends all the same.
Engine::Routine LevelCompletionSystem::EndWonLevel()
{
    try {
        if (_rewardSequence)
            co_await _rewardSequence->Perform();
    } catch (...) {
        Engine::Log::CurrentException(this);
    }
    RaiseEnded(true, LevelResult::Win);
}

Engine::Routine LevelCompletionSystem::EndLostLevel()
{
    Core::DeferredInvocation loss([] { });
    Core::Hold hold = loss.Start();
    // The hold taken above spans these calls, so the loss can't finish while handlers are still
    // being asked.
    _levelFailing.Invoke(hold);
    if (hold)
        hold.Release();
    co_await Engine::Finished(loss);
    // The state left Failed while the loss was held up, for instance by a refill, so the level
    // goes on.
    if (_rule->GetState() != LevelCompletionState::Failed)
        co_return;
    _rule->Deactivate(); // chips may still fall, but the level is lost
    RaiseEnded(false, LevelResult::Lose);
}

void LevelCompletionSystem::RaiseEnded(bool isSuccessful, LevelResult result)
{
    // The first caller wins: after a FailLevel during the rewards, any later end is silent.
    if (!std::exchange(_hasEnded, true))
        _levelEnded.Invoke(isSuccessful, result);
}

void LevelCompletionSystem::LockControls()
{
    // One token serves the whole ending: going from Succeeding to Succeeded does not enable the
    // mode twice. Without a context, as before Init, nothing is locked.
    if (!_mode && _controlsContext)
        _mode = _controlsContext->EnableMode(_controlsMode);
}

}
