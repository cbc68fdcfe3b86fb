/*
 * Lets a view take part in the grid's appearing and going. JoinBoard registers it at a position
 * that is kept so that LeaveBoard can undo it. PlayGridAnimation starts a routine that waits for
 * the view's first player, if it has one, and then lets go of the caller's hold.
 */
#include "match3/presentation/BoardPartPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/SceneObject.h"
#include "match3/presentation/GridAnimator.h"

#include <utility>

namespace Morvane::Match3 {

void BoardPartPresenter::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_gridAnimator); }

void BoardPartPresenter::JoinBoard(Engine::Vector2Int gridPosition)
{
    LeaveBoard();
    _gridAnimator->Register(gridPosition, *this);
    _registeredGridPosition = gridPosition;
}

void BoardPartPresenter::LeaveBoard()
{
    // The position is cleared before use, so a second call does nothing, as when the object is
    // destroyed after it has left.
    if (const auto position = std::exchange(_registeredGridPosition, std::nullopt); position && _gridAnimator)
        _gridAnimator->Unregister(*position, *this);
}

void BoardPartPresenter::SetupGridAnimatee() { GetObject().SetActive(false); }

void BoardPartPresenter::PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end)
{
    // Must come before the check below, since no routine starts on an object that is off.
    if (type == Core::SimpleAnimationType::Show)
        GetObject().SetActive(true);
    if (IsActiveAndEnabled())
        _animation = Start(Animate(type, ViewHold(*this, end)));
}

Engine::Routine BoardPartPresenter::Animate(Core::SimpleAnimationType type, ViewHold end)
{
    const auto player = GetSimpleAnimationPlayers().empty() ? nullptr : GetSimpleAnimationPlayers().front();
    // Without a player, or when it refuses to play, the hold is released at once. A player that is
    // destroyed meanwhile counts as finished.
    if (player && player->Play(type))
        co_await Engine::Until([player] { return !player || !player->IsPlaying(); });
    end.Release();
    if (type == Core::SimpleAnimationType::Hide)
        GetObject().SetActive(false);
}

void BoardPartPresenter::StopAllAnimations()
{
    if (!_animation.IsRunning())
        return;
    // A stopped Hide doesn't reach the end of Animate, so the object stays on.
    Stop(_animation);
    for (const auto& player : GetSimpleAnimationPlayers())
        player->Stop();
}

}
