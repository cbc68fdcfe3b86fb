/*
 * Waits for a stable board with hints unlocked, then picks the heaviest player action and animates
 * its chips by triggers. _start holds the one running routine, either the wait for a new hint or
 * the wait to resume a shown one, and _hint is set for as long as a hint is up. A swap, a
 * destabilized field or a locked control ends both through StopAnimation. A press only pauses the
 * chips and keeps the hint.
 */
#include "match3/board/actions/AutoHintSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/input/Pointers.h"
#include "match3/board/actions/IMovePointer.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(AutoHintSystem);

namespace {

    /// A view that takes no hints passes them on to the chip nested in its own.
    void SendTrigger(Engine::Ref<ChipComponent> chip, const std::string& trigger)
    {
        // At most one view receives the trigger, the outermost one that is animated in hints. An
        // empty reference or an inactive chip ends the search with nothing sent.
        for (; chip && chip->GetObject().IsActive(); chip = chip->GetChild())
            if (const auto view = chip->GetPresenter(); view && view->IsAnimatedInHint()) {
                view->SetTrigger(trigger);
                return;
            }
    }

}

void ChipAnimationInfo::Describe(Engine::TypeBuilder<ChipAnimationInfo>& type)
{
    type.Field("exitTriggerName", &ChipAnimationInfo::ExitTriggerName)
        .Field("idleTriggerName", &ChipAnimationInfo::IdleTriggerName)
        .Field("tendsToLeftTriggerName", &ChipAnimationInfo::TendsToLeftTriggerName)
        .Field("tendsToTopTriggerName", &ChipAnimationInfo::TendsToTopTriggerName)
        .Field("tendsToRightTriggerName", &ChipAnimationInfo::TendsToRightTriggerName)
        .Field("tendsToBottomTriggerName", &ChipAnimationInfo::TendsToBottomTriggerName)
        .Field("tapToActivateTriggerName", &ChipAnimationInfo::TapToActivateTriggerName);
}

const std::string& ChipAnimationInfo::GetTriggerName(Direction direction) const
{
    // None stands for a tap, so it has a trigger of its own. Any value beyond the five listed
    // throws.
    switch (direction) {
    case Direction::None:
        return TapToActivateTriggerName;
    case Direction::Up:
        return TendsToTopTriggerName;
    case Direction::Down:
        return TendsToBottomTriggerName;
    case Direction::Left:
        return TendsToLeftTriggerName;
    case Direction::Right:
        return TendsToRightTriggerName;
    default:
        throw Engine::InvalidEnumArgumentError(
            "Got " + Engine::GetEnumName(direction) + " direction. But expected None|Up|Down|Left|Right..");
    }
}

void AutoHintSystem::Describe(Engine::TypeBuilder<AutoHintSystem>& type)
{
    type.Field("_activityControl", &AutoHintSystem::_activityControl)
        .Field("_chipAnimInfo", &AutoHintSystem::_chipAnimInfo)
        .Field("_startDelay", &AutoHintSystem::_startDelay)
        .Field("_stabilizationOrder", &AutoHintSystem::_stabilizationOrder);
}

void AutoHintSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_fieldStabilizationSystem, _controlsSystem, _swapSystem, _playerActions, _movePointer);
}

void AutoHintSystem::OnEnabled()
{
    _swapSystem->SwapSucceeding.Add(WhileEnabled(this), &AutoHintSystem::StopAnimation);
    _fieldStabilizationSystem->FieldDestabilized.Add(WhileEnabled(this), &AutoHintSystem::StopAnimation);
    // Stability and the control can change in either order, so both handlers lead to TryStart,
    // which checks all the conditions again.
    _fieldStabilizationSystem->AddStabilizationHandler(
        { WhileEnabled(this), &AutoHintSystem::TryStart }, _stabilizationOrder);
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(WhileEnabled(this), &AutoHintSystem::OnPressed);
    _controlsSystem->AddGameControlStateChangeHandler(
        _activityControl, { WhileEnabled(this), &AutoHintSystem::OnActivityControlChanged });
}

void AutoHintSystem::OnDisabled() { Stop(_start); }

void AutoHintSystem::OnActivityControlChanged(Core::GameControl::State state)
{
    if (state == Core::GameControl::State::Unlocked)
        TryStart();
    else
        StopAnimation();
}

void AutoHintSystem::TryStart()
{
    const bool isLocked = _controlsSystem->IsControlInState(_activityControl, Core::GameControl::State::Locked);
    const bool isReady = GetObject().IsActive() && _fieldStabilizationSystem->IsFieldStable() && !isLocked;
    // With a hint up or a routine running nothing is started, so repeated calls neither restart
    // the countdown nor replace the hint.
    if (isReady && !_hint && !_start.IsRunning())
        _start = Start(ShowAfterDelay());
}

Engine::Routine AutoHintSystem::ShowAfterDelay()
{
    if (_startDelay > 0)
        co_await Engine::Seconds(_startDelay);
    // Collected after the wait, so that the choice fits the board as it is now and not as it was
    // when the countdown began.
    const auto actions = _playerActions->CollectPlayerActions();
    // Heavier counts as smaller here, so the minimum is the heaviest action. Among weights 2, 7
    // and 7 the first 7 wins.
    const auto best = std::ranges::min_element(
        actions, [](const auto& first, const auto& second) { return IsHeavier(first.get(), second.get()); });
    if (best == actions.end())
        co_return;
    auto hint = PlayerHint::Of(**best);
    // The pointer needs the hint before it is moved into Show. The flag remembers whether the
    // pointer took the move, so that StopAnimation stops it only then.
    _isPointing = _movePointer && _movePointer->PointAt(**best, hint);
    Show(std::move(hint));
}

void AutoHintSystem::OverrideAndPlayMove(const PlayerAction& action)
{
    // Ends a running wait as well, which could otherwise replace this action with its own choice
    // later. Neither the control nor the field's stability is asked.
    StopAnimation();
    Show(PlayerHint::Of(action));
}

void AutoHintSystem::Show(PlayerHint hint)
{
    _hint = std::move(hint);
    AnimateChips();
}

void AutoHintSystem::AnimateChips() const
{
    SendTrigger(_hint->Chip, _chipAnimInfo.GetTriggerName(_hint->Direction));
    for (const auto& chip : _hint->MatchChips)
        SendTrigger(chip, _chipAnimInfo.IdleTriggerName);
}

void AutoHintSystem::StopChips() const
{
    SendTrigger(_hint->Chip, _chipAnimInfo.ExitTriggerName);
    for (const auto& chip : _hint->MatchChips)
        SendTrigger(chip, _chipAnimInfo.ExitTriggerName);
}

/// The chips must be free to answer the player. Later they go on together.
void AutoHintSystem::OnPressed()
{
    if (!_hint)
        return;
    StopChips();
    // Each press starts the wait anew: with a delay of 5 seconds, presses at 0 and 3 bring the
    // animation back at 8. _hint stays set meanwhile, which keeps TryStart from looking for
    // another move.
    Stop(_start);
    _start = Start(AnimateChipsAgain());
}

Engine::Routine AutoHintSystem::AnimateChipsAgain()
{
    // _hint is still set after the wait, because StopAnimation stops this routine before it clears
    // the hint.
    co_await Engine::Seconds(_startDelay);
    AnimateChips();
}

void AutoHintSystem::StopAnimation()
{
    // Comes before the check, since a countdown may be running while no hint is shown yet.
    Stop(_start);
    if (!_hint)
        return;
    // Has to precede the reset, as the chips to be released are known only from _hint.
    StopChips();
    _hint.reset();
    if (std::exchange(_isPointing, false) && _movePointer)
        _movePointer->StopAnimation();
}

}
