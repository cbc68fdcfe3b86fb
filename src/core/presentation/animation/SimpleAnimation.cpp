/*
 * Plays the clip mapped to an animation type and reports its course through events. Play runs
 * PlayToEnd as a routine, which raises AnimationStarted, hands the clip to the player, and lets
 * Follow raise AnimationUpdated frame by frame until the time is over. A call of Stop from outside
 * ends that routine, so AnimationStopped comes without AnimationFinished.
 */
#include "core/presentation/animation/SimpleAnimation.h"

#include "core/app/general/Token.h"
#include "engine/Float.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/content/FieldValue.h"
#include "engine/ui/CanvasGroup.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(SimpleAnimation);

namespace {

    /// What is on its way out can't be used any more.
    Token LockWidgets(const Engine::SceneObject& object)
    {
        const auto group = object.Get<Engine::CanvasGroup>();
        if (!group)
            return {};
        group->BeginLeaving();
        return Token([group] {
            // Checked again, as the group may be gone by the time the token runs this.
            if (group)
                group->EndLeaving();
        });
    }

}

void SimpleAnimation::Describe(Engine::TypeBuilder<SimpleAnimation>& type)
{
    type.Field("_animationClips", &SimpleAnimation::_animationClips);
}

void SimpleAnimation::OnEnabled()
{
    const auto player = GetObject().Get<Engine::ClipPlayer>();
    if (!player || !player->IsActiveAndEnabled() || IsPlaying())
        return;
    player->SetEnabled(false); // so that it begins anew
    player->SetEnabled(true);
}

bool SimpleAnimation::Play(SimpleAnimationType type)
{
    // Refused before Stop is called, so a failed Play leaves a running animation alone.
    if (!GetObject().IsActive() || !_animationClips.Get(type))
        return false;
    // The old animation reports its stop, still with its own type, before PlayToEnd sets the new
    // one.
    Stop();
    _playing = Start(PlayToEnd(type));
    return true;
}

void SimpleAnimation::Stop()
{
    if (!IsPlaying())
        return;
    BaseBehaviour::Stop(_playing);
    AnimationStopped.Raise(_playingType);
}

Engine::Routine SimpleAnimation::PlayToEnd(SimpleAnimationType type)
{
    const auto clip = _animationClips.Get(type);
    if (!clip)
        co_return;
    _playingType = type;
    const auto lock = type == SimpleAnimationType::Hide ? LockWidgets(GetObject()) : Token();
    AnimationStarted.Raise(type);
    const auto player = GetObject().Get<Engine::ClipPlayer>();
    // If the player refuses the clip, only the wait is left out: AnimationFinished still comes, so
    // nobody waits in vain.
    if (player && player->Play(clip))
        co_await Follow(type, clip->GetLength());
    Stop();
    AnimationFinished.Raise(*this, type);
}

Engine::Routine SimpleAnimation::Follow(SimpleAnimationType type, float length)
{
    _mustSkip = false;
    for (float elapsed = 0, progress = 0; !Engine::IsApproximately(progress, 1);) {
        // Capped at the length, so that progress ends at 1: a clip of 0.5 s in frames of 0.2 s
        // reports 0.4, 0.8 and 1.
        elapsed = std::min(elapsed + co_await Engine::NextFrame(), length);
        // A skip gives no last update; listeners learn of the end from AnimationFinished.
        if (_mustSkip)
            co_return;
        progress = length > 0 ? elapsed / length : 1;
        AnimationUpdated.Raise(type, progress);
    }
}

float SimpleAnimation::GetAnimationDuration(SimpleAnimationType type) const
{
    if (const auto& clip = _animationClips.Get(type))
        return clip->GetLength();
    Engine::Log::Warning(Engine::FormatText("Can't determine clip length for {0} animation in {1} "
                                            "SimpleAnimator. Assign it first! Return 0 seconds instead",
        type, GetObject().GetName()));
    return 0;
}

}
