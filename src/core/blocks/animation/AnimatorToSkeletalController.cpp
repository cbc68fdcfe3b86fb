/*
 * Turns the states of an animator into clips of the skeleton player on the same object. A state
 * entered plays the clip named after it plus the current suffix, and a new suffix swaps the
 * playing clip for its variant. Both read `_animationSuffix`, so states entered later follow the
 * latest suffix.
 */
#include "core/blocks/animation/AnimatorToSkeletalController.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/skeleton/SkeletonPlayer.h"

#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(AnimatorToSkeletalController);

void AnimatorToSkeletalController::Describe(Engine::TypeBuilder<AnimatorToSkeletalController>& type)
{
    type.Field("_defaultAnimation", &AnimatorToSkeletalController::_defaultAnimation)
        .Field("_animationSuffix", &AnimatorToSkeletalController::_animationSuffix)
        .Field("_eventHandler", &AnimatorToSkeletalController::_eventHandler)
        .Operation("OnEventOccured", &AnimatorToSkeletalController::OnEventOccured);
}

Engine::Ref<Engine::SkeletonPlayer> AnimatorToSkeletalController::GetPlayer() const
{
    return GetObject().Get<Engine::SkeletonPlayer>();
}

/// The figure may have begun without waiting for the animator.
void AnimatorToSkeletalController::OnStart()
{
    const auto player = GetPlayer();
    // With the suffix "-wet", a figure already playing "walk" is moved on to "walk-wet". An empty
    // suffix ends every name, so then nothing is done.
    if (player && player->IsPlaying() && !player->GetPlaying()->GetName().ends_with(_animationSuffix))
        SetAnimationSuffix(_animationSuffix);
}

void AnimatorToSkeletalController::OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState& state)
{
    const auto player = GetPlayer();
    const std::string name = state.Clip ? state.Clip->GetName() : state.Name;
    // The default is tried only when the first clip can't be played, and it takes the suffix too.
    if (player->Play(name + _animationSuffix) || player->Play(_defaultAnimation + _animationSuffix))
        player->SetMixTime(animator.GetTransitionTime());
}

void AnimatorToSkeletalController::SetAnimationSuffix(std::string suffix)
{
    // The old suffix is needed to find the bare name: going from "-wet" to "-dry", "walk-wet" is
    // cut to "walk" and then becomes "walk-dry".
    const std::string previous = std::exchange(_animationSuffix, std::move(suffix));
    const auto player = GetPlayer();
    if (!player || !player->IsPlaying())
        return;
    std::string name = player->GetPlaying()->GetName();
    if (name.ends_with(previous))
        name.resize(name.size() - previous.size());
    // Read before the new clip starts, so that the variant can go on from there.
    const double time = player->GetTime();
    if (player->Play(name + _animationSuffix)) {
        player->SetTime(time);
        player->SetMixTime(0);
    }
}

}
