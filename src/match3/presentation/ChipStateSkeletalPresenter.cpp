/*
 * Drives a figure's clips from the number that a subclass gives as the chip's state. `FindGroup`
 * turns that number into a group of animations; `ShowState` puts the figure straight into the
 * group's idle, while `OnStateChanged` plays the group's change clip first and settles into the
 * idle after it. The idle handler and the change clip work on the same child object, so each way
 * in first stops the running `_change`.
 */
#include "match3/presentation/ChipStateSkeletalPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/SkeletonIdleAnimationHandler.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/SkeletalChipPingPresenter.h"

#include <algorithm>

namespace Morvane::Match3 {

void ChipStateSkeletalPresenter::AnimationsGroup::Describe(Engine::TypeBuilder<AnimationsGroup>& type)
{
    type.Field("_idleAnimation", &AnimationsGroup::IdleAnimation)
        .Field("_stateChangeAnimation", &AnimationsGroup::StateChangeAnimation)
        .Field("_stateChangeEffect", &AnimationsGroup::StateChangeEffect)
        .Field("_periodicAnimations", &AnimationsGroup::PeriodicAnimations)
        .Field("_pingAnimations", &AnimationsGroup::PingAnimations);
}

void ChipStateSkeletalPresenter::Describe(Engine::TypeBuilder<ChipStateSkeletalPresenter>& type)
{
    type.Field("_animations", &ChipStateSkeletalPresenter::_animations);
}

void ChipStateSkeletalPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void ChipStateSkeletalPresenter::OnWake()
{
    // The clip player is taken from the handler's object, so the handler has to be found first;
    // the figure needs a child that has one.
    _idleAnimationHandler = GetObject().GetInChildren<Core::SkeletonIdleAnimationHandler>();
    _player = _idleAnimationHandler->GetObject().Get<Engine::ClipPlayer>();
}

const ChipStateSkeletalPresenter::AnimationsGroup* ChipStateSkeletalPresenter::FindGroup(int state) const
{
    // With three groups, state 1 gives the second, state 5 gives min(5, 2) = 2, the last, and -1
    // gives null. The sign is tested before the cast, which would turn -1 into a huge index; the
    // test for empty keeps `size() - 1` from wrapping round.
    return state < 0 || _animations.empty() ? nullptr : &_animations[std::min(size_t(state), _animations.size() - 1)];
}

void ChipStateSkeletalPresenter::ShowState(int state)
{
    Stop(_change);
    if (const auto* group = FindGroup(state))
        ShowGroup(*group);
}

void ChipStateSkeletalPresenter::ShowGroup(const AnimationsGroup& group) const
{
    _idleAnimationHandler->PlayAnimation(group.IdleAnimation, group.PeriodicAnimations);
    if (const auto ping = GetObject().Get<SkeletalChipPingPresenter>())
        ping->SetAnimations(group.IdleAnimation, group.PingAnimations);
}

Engine::Routine ChipStateSkeletalPresenter::PlayToEnd(std::string animation)
{
    // A change left running would call `ShowGroup` when its clip ends and so cut into this one.
    // Nothing here goes back to the idle afterwards.
    Stop(_change);
    co_await Engine::PlayToEnd(_player, animation);
}

void ChipStateSkeletalPresenter::OnStateChanged()
{
    Stop(_change);
    if (const auto* group = FindGroup(GetState(*GetChip())))
        _change = Start(Change(*group));
}

// Takes the group by value, so that the routine keeps its own copy while it is suspended.
Engine::Routine ChipStateSkeletalPresenter::Change(AnimationsGroup group)
{
    if (group.StateChangeEffect)
        _instantiator->Instantiate(*group.StateChangeEffect, GetTransform().GetPosition());
    co_await Engine::PlayToEnd(_player, group.StateChangeAnimation);
    // Reached only if nobody has stopped the change during its clip.
    ShowGroup(group);
}

}
