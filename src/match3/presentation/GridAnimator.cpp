/*
 * Runs the show and hide animations of the board and reports to the stabilization system whether
 * the board may settle. Views register for the whole board or for a grid position; `Animate` hands
 * each of them the same token and waits until it is free again. Two flags, playing and hidden,
 * decide `IsStable`, and they are changed through `SetFlag` so that the system hears of it.
 * `PlayAnimation` stops the running animation before it starts another.
 */
#include "match3/presentation/GridAnimator.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "core/util/ListUtils.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/LevelRoot.h"
#include "match3/presentation/IGridAnimatee.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(GridAnimator);

void GridAnimator::Describe(Engine::TypeBuilder<GridAnimator>& type)
{
    type.Field("_initTriggerName", &GridAnimator::_initTriggerName)
        .Field("_hiddenStateName", &GridAnimator::_hiddenStateName)
        .Field("_controlsMode", &GridAnimator::_controlsMode);
}

void GridAnimator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _fieldStabilizationSystem, _gameControlsSystem);
    _level = container.Resolve<LevelRoot>()->GetObject();
}

void GridAnimator::Init()
{
    // Joins the system before the flag reports to it. The board counts as hidden from here until a
    // Show has run to its end.
    _fieldStabilizationSystem->AddDestabilizer(*this);
    SetFlag(_isGridHidden, true);
}

void GridAnimator::Dispose()
{
    // Has to come before the lists are cleared, since it stops the views through them.
    StopAnimation();
    if (_fieldStabilizationSystem)
        _fieldStabilizationSystem->RemoveDestabilizer(*this);
    _animatees.clear();
    _positionFixedAnimatees.clear();
}

void GridAnimator::OnEnabled() { Start(SetUpAnimatees()); }

Engine::Routine GridAnimator::SetUpAnimatees()
{
    // Views that register after this visit don't get their setup from `Add`.
    co_await Engine::EndOfFrame();
    VisitAll([](IGridAnimatee& animatee) { animatee.SetupGridAnimatee(); });
}

// Who takes part

void GridAnimator::Register(IGridAnimatee& animatee) { Add(_animatees, animatee); }

void GridAnimator::Register(Engine::Vector2Int gridPosition, IGridAnimatee& animatee)
{
    if (!_gridSystem->IsInBounds(gridPosition))
        throw Engine::ArgumentOutOfRangeError("Position out of grid", "gridPos");
    const size_t index = _gridSystem->GetIndex(gridPosition);
    if (index >= _positionFixedAnimatees.size())
        _positionFixedAnimatees.resize(index + 1);
    Add(_positionFixedAnimatees[index], animatee);
}

void GridAnimator::Add(Animatees& animatees, IGridAnimatee& animatee)
{
    // Looks only in the list given, so the same view may take part both for the whole board and
    // for a position.
    if (std::ranges::find(animatees, &animatee, &Engine::Ref<IGridAnimatee>::Get) != animatees.end()) {
        Engine::Log::Warning("Multiple IGridAnimatee registering in GridAnimator", this);
        return;
    }
    Core::ListUtils::AddSorted(animatees, animatee, [](const auto& each) { return each->GetPriority(); });
    // The latecomer gets a token of its own, not the one `Animate` waits for.
    if (_isPlaying)
        animatee.PlayGridAnimation(_currentAnimation, Core::Defer([] { }));
}

bool GridAnimator::Unregister(IGridAnimatee& animatee) { return Remove(_animatees, animatee); }

bool GridAnimator::Unregister(Engine::Vector2Int gridPosition, IGridAnimatee& animatee)
{
    const size_t index = _gridSystem->GetIndex(gridPosition);
    return index < _positionFixedAnimatees.size() && Remove(_positionFixedAnimatees[index], animatee);
}

bool GridAnimator::Remove(Animatees& animatees, IGridAnimatee& animatee)
{
    // References that have gone empty are swept out on the way.
    return std::erase_if(animatees, [&](const auto& each) { return !each || each == &animatee; }) > 0;
}

/// They may come and go meanwhile.
template <class Visitor>
void GridAnimator::VisitAll(const Visitor& visitor) const
{
    // Works on a copy, as a visitor may register or unregister views and so change the lists. One
    // that joins during the visit isn't visited; one that leaves still is, as long as its
    // reference holds.
    auto all = _animatees;
    for (const auto& animatees : _positionFixedAnimatees)
        all.insert(all.end(), animatees.begin(), animatees.end());
    for (const auto& animatee : all)
        if (animatee)
            visitor(*animatee);
}

// Showing and hiding

Engine::Routine GridAnimator::InitGrid()
{
    const auto animator = _level->Get<Engine::Animator>();
    if (animator && animator->SetTrigger(_initTriggerName))
        co_await Engine::Reached(animator, _hiddenStateName);
    else
        co_await Engine::EndOfFrame(); // everybody who takes part has been set up by then
}

void GridAnimator::PlayAnimation(Core::SimpleAnimationType type)
{
    // Comes before `_levelPlayer` is replaced, because it is the old player that has to be
    // stopped.
    StopAnimation();
    _animation = Start(Animate(type));
    _levelPlayer = _level->Get<Core::ISimpleAnimationPlayer>();
    if (_levelPlayer)
        _levelPlayer->Play(type);
}

// The views and the level's own player end independently, so either keeps this true.
bool GridAnimator::IsAnimating() const { return _animation.IsRunning() || (_levelPlayer && _levelPlayer->IsPlaying()); }

// A Hide of a board already hidden skips the wait for a stable field: the hidden flag makes this
// very object a destabilizer, so it would be waiting for itself.
Engine::Routine GridAnimator::Animate(Core::SimpleAnimationType type)
{
    // The board waits for views: none may vanish while its chip falls or bursts, as when the player skips the bonus.
    if (type == Core::SimpleAnimationType::Hide && !_isGridHidden)
        co_await Engine::Until([this] { return _fieldStabilizationSystem->IsFieldStable(); });
    auto mode = _controlsMode ? _gameControlsSystem->EnableMode(_controlsMode) : Core::Token();
    co_await Engine::NextFrame();
    // Set before the playing flag, because `Add` reads it as soon as that flag is up. Until the
    // frame has passed, `GetCurrentAnimation` still gives the earlier one.
    _currentAnimation = type;
    SetFlag(_isPlaying, true);
    AnimationStarting.Raise(type);

    Core::DeferredInvocation everybody([] { });
    // The routine holds a token itself while it hands them out, so a view that finishes at once
    // can't unlock the wait before the others have begun.
    auto end = everybody.Start();
    VisitAll([&](IGridAnimatee& animatee) { animatee.PlayGridAnimation(type, end); });
    end.Release();
    co_await Engine::Until([&] { return !everybody.IsLocked(); });

    SetFlag(_isPlaying, false);
    mode.Release();
    // After a Show, this is the flag that makes the board stable, and it changes before the
    // events, so listeners already find the board shown.
    SetFlag(_isGridHidden, type == Core::SimpleAnimationType::Hide);
    AnimationFinished.Raise(type);
    if (type == Core::SimpleAnimationType::Show)
        Shown.Raise();
}

// Leaves the hidden flag as it was before the animation: a Hide cut short still counts as shown.
// `AnimationFinished` isn't raised.
void GridAnimator::StopAnimation()
{
    if (!_animation.IsRunning())
        return;
    Stop(_animation);
    SetFlag(_isPlaying, false);
    VisitAll([](IGridAnimatee& animatee) { animatee.StopAllAnimations(); });
    if (_levelPlayer)
        _levelPlayer->Stop();
}

void GridAnimator::SetFlag(bool& flag, bool value)
{
    // Speaks up only when the flag really changes, but reports the state of both: if playing ends
    // while the board is hidden, it tells of a destabilized board again.
    if (std::exchange(flag, value) != value)
        IsStable() ? TellStabilized() : TellDestabilized();
}

}
