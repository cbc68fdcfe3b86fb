/*
 * Starts the level timer at the first of three signals: a swipe, a double tap or the level start
 * notice. The subscriptions are made on enabling, and whichever signal comes first takes down all
 * three.
 */
#include "match3/board/moving/SwapHandler.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/input/CellTouchController.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/ILevelTimer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SwapHandler);

void SwapHandler::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelTimer, _levelStartNotifier);
}

void SwapHandler::OnEnabled()
{
    CellTouchController::Match3CellSwiped.Add(WhileEnabled(this), &SwapHandler::OnFirstMove);
    CellTouchController::Match3CellDoubleTapped.Add(WhileEnabled(this), &SwapHandler::OnFirstMove);
    _levelStartNotifier->LevelStarted.Add(WhileEnabled(this), &SwapHandler::OnFirstMove);
}

void SwapHandler::OnFirstMove()
{
    // All three go before the timer starts, so a later signal, even one from the same move, does
    // not start it again.
    CellTouchController::Match3CellSwiped.Remove(this, &SwapHandler::OnFirstMove);
    CellTouchController::Match3CellDoubleTapped.Remove(this, &SwapHandler::OnFirstMove);
    _levelStartNotifier->LevelStarted.Remove(this, &SwapHandler::OnFirstMove);
    _levelTimer->StartTimer();
}

}
