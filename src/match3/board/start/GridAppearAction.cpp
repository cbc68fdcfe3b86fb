/*
 * Brings the board into view in a fixed order: prepare the grid, let the loading screen go, pause,
 * play the show animation and wait for its end. The lock is taken in Init and given back in
 * Appear.
 */
#include "match3/board/start/GridAppearAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "engine/TypeBuilder.h"
#include "match3/board/start/IGridAnimator.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GridAppearAction);

void GridAppearAction::Describe(Engine::TypeBuilder<GridAppearAction>& type)
{
    type.Field("loadingHideWaitDuration", &GridAppearAction::_loadingHideWaitDuration)
        .Field("additionalWaitDuration", &GridAppearAction::_additionalWaitDuration);
}

void GridAppearAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridAnimator);
    _loadingScreenLockHelper = container.ResolveOptional<Core::LoadingScreenLockHelper>();
}

void GridAppearAction::Init()
{
    // The helper is optional; without it the lock stays empty and Appear skips the release.
    if (_loadingScreenLockHelper)
        _loadingScreenLock = _loadingScreenLockHelper->Lock();
}

Engine::Routine GridAppearAction::Appear()
{
    co_await _gridAnimator->InitGrid();
    // Not before InitGrid has ended, or the player would see an unprepared board.
    if (_loadingScreenLock)
        _loadingScreenLock.Release();
    if (_loadingHideWaitDuration > 0)
        co_await Engine::Seconds(_loadingHideWaitDuration);
    _gridAnimator->PlayShow();
    // With the default durations the show starts 0.15 seconds after the release, and the step ends
    // as soon as the animation does.
    co_await Engine::Until([this] { return !_gridAnimator->IsAnimating(); });
    if (_additionalWaitDuration > 0)
        co_await Engine::Seconds(_additionalWaitDuration);
}

}
