/*
 * Moves a chip's view after the chip, which is already at its target when the view sets out.
 * OnMoving takes a hold on the end of the move; the mover, the animator's states or an impact lead
 * to its release. Falls run through ChipMover, teleports through animation triggers and state
 * handlers. In the frame after either has ended, the view is put exactly on its chip, unless a new
 * move has begun by then.
 */
#include "match3/board/views/ChipFallingPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/board/views/ChipMover.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipFallingPresenter);

void ChipFallingPresenter::Describe(Engine::TypeBuilder<ChipFallingPresenter>& type)
{
    type.Field("_fallingParameterName", &ChipFallingPresenter::_fallingParameterName)
        .Field("_speedDecrease", &ChipFallingPresenter::_speedDecrease)
        .Field("_minSpeed", &ChipFallingPresenter::_minSpeed)
        .Field("_teleportationTriggerName", &ChipFallingPresenter::_teleportationTriggerName)
        .Field("_teleportingEndTriggerName", &ChipFallingPresenter::_teleportingEndTriggerName)
        .Field("_teleportingStateName", &ChipFallingPresenter::_teleportingStateName)
        .Field("_teleportExitStateName", &ChipFallingPresenter::_teleportExitStateName);
}

void ChipFallingPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gravitySystem);
}

void ChipFallingPresenter::OnSwitchedOn()
{
    _mover = GetObject().GetInChildren<ChipMover>();
    GetPresenter().AddAnimationStateEnterHandler(
        _teleportingStateName, { this, &ChipFallingPresenter::OnTeleportingStateEntered });
    GetPresenter().AddAnimationStateEnterHandler(
        _teleportExitStateName, { this, &ChipFallingPresenter::EndTeleporting });
}

void ChipFallingPresenter::OnSwitchedOff()
{
    // Names and methods must be the same pairs as in OnSwitchedOn, or a handler would stay behind.
    GetPresenter().RemoveAnimationStateEnterHandler(
        _teleportingStateName, { this, &ChipFallingPresenter::OnTeleportingStateEntered });
    GetPresenter().RemoveAnimationStateEnterHandler(
        _teleportExitStateName, { this, &ChipFallingPresenter::EndTeleporting });
}

// The move must not stay held by a view that is going away.
void ChipFallingPresenter::Dispose() { ReleaseEnd(); }

void ChipFallingPresenter::Listen(ChipComponent& chip)
{
    chip.Movement.Moving.Add(WhileFollowing(this), &ChipFallingPresenter::OnMoving);
    chip.Movement.Moved.Add(WhileFollowing(this), &ChipFallingPresenter::OnMoved);
    chip.Impacts.Impacting.Add(WhileFollowing(this), &ChipFallingPresenter::OnImpacting);
}

void ChipFallingPresenter::OnMoving(const ChipMove& move, Core::Hold& end)
{
    // Other kinds of movement are not shown here, so no hold is taken for them.
    if (move.Type != ChipMovementType::Falling && move.Type != ChipMovementType::Teleportation)
        return;
    _movingEnd = ViewHold(*this, end);
    // A reset left over from the last move would pull the view onto its target in mid-fall.
    // Stopping it also lets a chip that falls on at once keep its speed.
    Stop(_reset);
    if (move.Type == ChipMovementType::Falling)
        StartFalling(*GetChip());
    else
        StartTeleporting();
}

void ChipFallingPresenter::StartFalling(ChipComponent& chip)
{
    const auto target = chip.GetTransform().GetPosition();
    const auto way = (target - GetTransform().GetPosition()).Flat();
    // Without any distance there is no direction, and the division below would be by zero.
    if (way.SquaredLength() > 0) {
        // Scales the longer axis to one, and rounding then gives a step to a neighbour: a way of
        // (0, -2) becomes (0, -1), and (3, -1) becomes (1, -0.33) and so (1, 0).
        const auto offset = way / std::max(std::abs(way.X), std::abs(way.Y));
        GetPresenter().SetAnimationDirection(GetDirection({ int(std::lround(offset.X)), int(std::lround(offset.Y)) }));
        GetPresenter().SetBool(_fallingParameterName, true);
    }
    // There may be no chip ahead, or one without such a view; then the mover keeps the speed that
    // it has.
    const auto ahead = _gravitySystem->FindPreviousFallingChip(chip);
    const auto view = ahead ? ahead->GetPresenter() : nullptr;
    if (const auto falling = view ? view->GetViewObject().Get<ChipFallingPresenter>() : nullptr) {
        const float speedAhead = falling->_mover->GetCurrentSpeed();
        // With the defaults, a view at speed 3 behind one at 6 gets max(3, 4, 1) = 4. Behind one
        // at 2 it gets max(3, 0, 1) = 3, which the next line cuts to 2.
        const float speed = std::max({ _mover->GetCurrentSpeed(), speedAhead - _speedDecrease, _minSpeed });
        _mover->SetCurrentSpeed(std::min(speed, speedAhead)); // or it would run into the one ahead
    }
    // Called even if there is no way to go, since the hold is released by the mover's stop.
    _mover->MoveTo(target, { this, &ChipFallingPresenter::ReleaseEnd });
}

void ChipFallingPresenter::StartTeleporting()
{
    _isTeleporting = true;
    TeleportingIn.Raise(GetPresenter());
    // Without an animator nobody would tell of the passage's end.
    if (GetPresenter().SetTrigger(_teleportationTriggerName))
        return;
    // Both halves of the passage happen at once: the view jumps to its chip here, and the mover,
    // sent to where the view already is, ends the passage in its late update.
    OnTeleportingStateEntered();
    _mover->MoveTo(GetTransform().GetPosition(), { this, &ChipFallingPresenter::EndTeleporting });
}

void ChipFallingPresenter::OnTeleportingStateEntered()
{
    // The jump comes before the event, so that listeners find the view at the exit.
    GetTransform().SetLocalPosition({});
    TeleportingOut.Raise(GetPresenter());
    GetPresenter().SetTrigger(_teleportingEndTriggerName);
}

/// What shows the hit takes the place of the passage, whose end nobody would tell any more.
void ChipFallingPresenter::OnImpacting()
{
    // A falling view needs nothing here, as its mover still brings it to the end.
    if (!_isTeleporting)
        return;
    // The hit may come before the teleporting state was entered, with the view still at the
    // entrance.
    GetTransform().SetLocalPosition({});
    EndTeleporting();
}

void ChipFallingPresenter::EndTeleporting()
{
    _isTeleporting = false;
    ReleaseEnd();
    _reset = Start(ResetInNextFrame());
}

void ChipFallingPresenter::ReleaseEnd() { _movingEnd.Release(); }

void ChipFallingPresenter::OnMoved(ChipComponent&, ChipMovementType type)
{
    // A teleport gets its reset from EndTeleporting instead.
    if (type != ChipMovementType::Falling)
        return;
    GetPresenter().SetBool(_fallingParameterName, false);
    _reset = Start(ResetInNextFrame());
}

/// The chip may fall on at once; only a fall that is over brings the view exactly into its place.
Engine::Routine ChipFallingPresenter::ResetInNextFrame()
{
    co_await Engine::NextFrame();
    GetTransform().SetLocalPosition({});
    _mover->ResetParameters();
}

}
