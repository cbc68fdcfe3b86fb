/*
 * Shows a hand that acts out a hinted move over and over. PointAt decides whether the hand is used
 * and which way it goes; PlayAnimation ends the last run and starts Point with the cells that
 * FindCells gets from the action. Each round of Point puts the hand on the first cell and runs the
 * appear clip, Act and the disappear clip in turn. StopAnimation ends it from outside.
 */
#include "match3/presentation/TutorialMovePointerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/actions/ChipActivationPlayerAction.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/actions/PlayerHint.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialMovePointerPresenter);

void TutorialMovePointerPresenter::Describe(Engine::TypeBuilder<TutorialMovePointerPresenter>& type)
{
    type.Field("_skeleton", &TutorialMovePointerPresenter::_skeleton)
        .Field("_appearAnimationName", &TutorialMovePointerPresenter::_appearAnimationName)
        .Field("_disappearAnimationName", &TutorialMovePointerPresenter::_disappearAnimationName)
        .Field("_idleAnimationName", &TutorialMovePointerPresenter::_idleAnimationName)
        .Field("_activationAnimationName", &TutorialMovePointerPresenter::_activationAnimationName)
        .Field("_singleTapAnimationName", &TutorialMovePointerPresenter::_singleTapAnimationName)
        .Field("_moveAnimationDuration", &TutorialMovePointerPresenter::_moveAnimationDuration)
        .Field("_appearAnimationDelay", &TutorialMovePointerPresenter::_appearAnimationDelay)
        .Field("_simplifiedHintStartLevel", &TutorialMovePointerPresenter::_simplifiedHintStartLevel);
}

void TutorialMovePointerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelCompleteChecker);
}

bool TutorialMovePointerPresenter::PointAt(const PlayerAction& action, const PlayerHint& hint)
{
    // With no level set, or once that level is completed, no hand is started, and the caller
    // learns so from false.
    if (!_simplifiedHintStartLevel || _levelCompleteChecker->IsLevelCompleted(_simplifiedHintStartLevel))
        return false;
    const bool isMove = hint.Direction != Direction::None;
    // Down and Left swap the ends, so the hand goes from the target cell to the source.
    const bool isBackwards = hint.Direction == Direction::Down || hint.Direction == Direction::Left;
    PlayAnimation(action, isMove ? AnimationType::Swap : AnimationType::Activation,
        isBackwards ? Travel::ToSource : Travel::ToTarget);
    return true;
}

void TutorialMovePointerPresenter::PlayAnimation(
    const PlayerAction& playerAction, AnimationType animationType, Travel travel)
{
    // The skeleton is shared, so the last run has to end before a new one moves it.
    StopAnimation();
    _pointing = Start(Point(FindCells(playerAction, travel), animationType));
}

void TutorialMovePointerPresenter::StopAnimation()
{
    // The routine goes first, so that it cannot start another tween after the cancel.
    Stop(_pointing);
    _moveTween.Cancel();
    if (_skeleton)
        _skeleton->GetObject().SetActive(false);
}

TutorialMovePointerPresenter::Cells TutorialMovePointerPresenter::FindCells(
    const PlayerAction& playerAction, Travel travel)
{
    if (const auto* move = dynamic_cast<const ChipMovePlayerAction*>(&playerAction))
        return travel == Travel::ToTarget ? Cells { move->Source, move->Target } : Cells { move->Target, move->Source };
    const auto* activation = dynamic_cast<const ChipActivationPlayerAction*>(&playerAction);
    // An action of neither kind, or a chip without a cell, gives empty cells, and Point then ends
    // without showing the hand.
    const auto chip = activation ? activation->GetChip() : nullptr;
    return { chip ? chip->GetContainerCell() : nullptr, nullptr };
}

/// The places are looked up again in each round, since the board may have moved. Whoever takes his time is shown the
/// move less and less often.
Engine::Routine TutorialMovePointerPresenter::Point(Cells cells, AnimationType animationType)
{
    constexpr float LongestPause = 24;
    // A delay of 2 gives pauses of 2, 4, 8, 16 and then 24 for good. The cap applies from the
    // second pause on.
    for (float pause = _appearAnimationDelay; cells.From; pause = std::min(2 * pause, LongestPause)) {
        co_await Engine::Seconds(pause);
        auto& hand = _skeleton->GetObject();
        hand.GetTransform().SetPosition(cells.From->GetTransform().GetPosition());
        hand.SetActive(true);
        co_await PlayClip(_appearAnimationName);
        co_await Act(cells, animationType);
        co_await PlayClip(_disappearAnimationName);
    }
}

Engine::Routine TutorialMovePointerPresenter::Act(Cells cells, AnimationType animationType)
{
    if (animationType != AnimationType::Swap)
        co_return co_await PlayClip(
            animationType == AnimationType::Activation ? _activationAnimationName : _singleTapAnimationName);
    // Without a second cell there is nowhere to go, and the hand just appears and disappears.
    if (!cells.To)
        co_return;
    // Not through PlayClip, which would wait for the clip to end before the hand sets off.
    _skeleton->Play(_idleAnimationName);
    _moveTween = Engine::Tweens::Move(
        _skeleton->GetObject().GetTransform(), cells.To->GetTransform().GetPosition(), _moveAnimationDuration)
                     .SetEasing(Engine::Easing(Engine::Easing::Kind::InOutSine));
    co_await Finished(_moveTween);
}

Engine::Routine TutorialMovePointerPresenter::PlayClip(std::string name) const
{
    // A clip that cannot be played is skipped without a wait. The wait also ends when the skeleton
    // goes away.
    if (_skeleton->Play(name))
        co_await Engine::Until([this] { return !_skeleton || !_skeleton->IsPlaying(); });
}

}
