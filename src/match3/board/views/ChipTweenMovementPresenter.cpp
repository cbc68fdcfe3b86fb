/*
 * Lets a chip's view travel to its chip by a tween while a ViewHold keeps the rule that announced
 * the move waiting. OnMoving starts the tweens, and OnArrived lets the rule go on; Dispose does so
 * too when a movement is cut short.
 */
#include "match3/board/views/ChipTweenMovementPresenter.h"

#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/views/ChipTweenMovementPresenterSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTweenMovementPresenter);

void ChipTweenMovementPresenter::Describe(Engine::TypeBuilder<ChipTweenMovementPresenter>& type)
{
    type.Field("_movementSettings", &ChipTweenMovementPresenter::_movementSettings);
}

void ChipTweenMovementPresenter::Dispose()
{
    _movement.Cancel();
    _scaling.Cancel();
    ReleaseEnd();
}

void ChipTweenMovementPresenter::Listen(ChipComponent& chip)
{
    chip.Movement.Moving.Add(WhileFollowing(this), &ChipTweenMovementPresenter::OnMoving);
}

void ChipTweenMovementPresenter::OnMoving(const ChipMove& move, Core::Hold& end)
{
    const auto& settings = *_movementSettings;
    if (move.Type != ChipMovementType::Glove && move.Type != settings.GetChipMovementType())
        return;
    _movingEnd = ViewHold(*this, end);
    // A view that arrived at 3.00 and leaves at 3.05 has rested 0.05 s, less than 0.1, and takes
    // the return easing. The initial -0.1 keeps a first move at time 0 out of this case.
    const bool isSentBack = Engine::Clock::GetTime() - _arrivalTime < LongestRest;
    auto& view = GetTransform();
    _movement = Engine::Tweens::MoveTo(view, GetChip()->GetTransform(), settings.GetMovingTime())
                    .SetEasing(isSentBack ? settings.GetReturnEasing() : settings.GetEasing())
                    .WhenCompleted({ this, &ChipTweenMovementPresenter::OnArrived });
    if (move.Type != ChipMovementType::Moving)
        return;
    const float scale = move.IsSwapped ? settings.GetChipAboveScale() : settings.GetChipUnderScale();
    _scaling =
        Engine::Tweens::Scale(view, { scale, scale, 1 }, settings.GetMovingTime()).SetEasing(settings.GetScaleEasing());
}

void ChipTweenMovementPresenter::OnArrived()
{
    // Noted before the release, since the rule may send the chip back at once and OnMoving then
    // reads this time.
    _arrivalTime = Engine::Clock::GetTime();
    ReleaseEnd();
}

void ChipTweenMovementPresenter::ReleaseEnd() { _movingEnd.Release(); }

}
