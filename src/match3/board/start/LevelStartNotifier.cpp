/*
 * Turns events of the grid and of the moves into two signals about the level. Each showing of the
 * grid is passed on, but only the first successful move, counted or not, starts the level.
 */
#include "match3/board/start/LevelStartNotifier.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/start/IGridAnimator.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelStartNotifier);

void LevelStartNotifier::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_movesSystem, _gridAnimator);
}

void LevelStartNotifier::Init()
{
    _isLevelStarted = false;
    _movesSystem->MoveSucceed.Add(this, &LevelStartNotifier::OnMoveSucceed);
    _movesSystem->UncountableMoveSucceed.Add(this, &LevelStartNotifier::OnMoveSucceed);
    _gridAnimator->Shown.Add(this, &LevelStartNotifier::OnGridShown);
}

void LevelStartNotifier::StopWaitingForMove()
{
    // Both are removed whichever came first, or the other kind of move would start the level a
    // second time.
    _movesSystem->MoveSucceed.Remove(this, &LevelStartNotifier::OnMoveSucceed);
    _movesSystem->UncountableMoveSucceed.Remove(this, &LevelStartNotifier::OnMoveSucceed);
}

void LevelStartNotifier::OnGridShown()
{
    _isReadyToBeStarted = true;
    LevelReadyToBeStarted.Raise();
}

void LevelStartNotifier::OnMoveSucceed()
{
    // Set before the event, so that its handlers already find the level started.
    _isLevelStarted = true;
    StopWaitingForMove();
    LevelStarted.Raise();
}

}
