/*
 * Plays one of three named clips on the skeleton player of its object, while a routine counts the
 * time and raises the events. `Play` starts both, `Stop` ends both, and `End` ends only the
 * routine.
 */
#include "core/blocks/animation/SimpleSkeletalAnimationPlayer.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/skeleton/SkeletonPlayer.h"

namespace Morvane::Core {

REGISTER_TYPE(SimpleSkeletalAnimationPlayer);

void SimpleSkeletalAnimationPlayer::Describe(Engine::TypeBuilder<SimpleSkeletalAnimationPlayer>& type)
{
    type.Field("_showAnimation", &SimpleSkeletalAnimationPlayer::_showAnimation)
        .Field("_idleAnimation", &SimpleSkeletalAnimationPlayer::_idleAnimation)
        .Field("_hideAnimation", &SimpleSkeletalAnimationPlayer::_hideAnimation);
}

const std::string& SimpleSkeletalAnimationPlayer::GetName(SimpleAnimationType type) const
{
    // Whatever is neither Show nor Hide is treated as idle.
    return type == SimpleAnimationType::Show ? _showAnimation
        : type == SimpleAnimationType::Hide  ? _hideAnimation
                                             : _idleAnimation;
}

bool SimpleSkeletalAnimationPlayer::Play(SimpleAnimationType type)
{
    const auto player = GetObject().Get<Engine::SkeletonPlayer>();
    const auto clip = player->Find(GetName(type));
    // Checked before anything is stopped, so a refused request leaves the current animation
    // running.
    if (!clip || !player->IsActiveAndEnabled())
        return false;
    // Must precede the new `_playingType`, because the stop is announced with the old one.
    Stop();
    player->Play(clip);
    _playingType = type;
    // Lasts for one length of the clip.
    _playing = Start(Finish(clip->GetLength()));
    AnimationStarted.Raise(type);
    return true;
}

void SimpleSkeletalAnimationPlayer::Stop()
{
    GetObject().Get<Engine::SkeletonPlayer>()->Stop();
    End();
}

void SimpleSkeletalAnimationPlayer::End()
{
    if (!IsPlaying())
        return;
    // Named in full because this class's own `Stop` hides the one of the base that takes a
    // routine.
    BaseBehaviour::Stop(_playing);
    AnimationStopped.Raise(_playingType);
}

Engine::Routine SimpleSkeletalAnimationPlayer::Finish(float seconds)
{
    float elapsed = 0;
    // Runs for at least one frame, so a clip of length 0 still gets an update with 1, and nothing
    // is divided by 0. Frames of 0.4 seconds on a clip of 1 second give 0.4, 0.8 and 1.
    do {
        elapsed += co_await Engine::NextFrame();
        AnimationUpdated.Raise(_playingType, elapsed < seconds ? elapsed / seconds : 1);
    } while (elapsed < seconds);
    End(); // the figure takes its last pose after this
    AnimationFinished.Raise(*this, _playingType);
}

}
