/*
 * Turns the time of a clip into poses and passes them to the skeleton, blending from the pose
 * before. Begin keeps the old pose, Show works out the new one, and Mix joins the two by the time
 * that Advance has counted. An empty old pose means that there is nothing to blend.
 */
#include "engine/skeleton/SkeletonPlayer.h"

#include "engine/Easing.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Engine {

REGISTER_TYPE(SkeletonPlayer);

void SkeletonPlayer::Describe(TypeBuilder<SkeletonPlayer>& type)
{
    type.Field("clip", &SkeletonPlayer::_clipName)
        .Field("playOnWake", &SkeletonPlayer::_playOnWake)
        .Operation("Play", static_cast<bool (ClipPlayer::*)()>(&ClipPlayer::Play))
        .Operation("Stop", &ClipPlayer::Stop);
}

void SkeletonPlayer::OnWake()
{
    _skeleton = GetObject().GetInChildren<Skeleton>();
    SetClip(Find(_clipName));
}

AssetRef<Clip> SkeletonPlayer::Find(std::string_view name) const
{
    return _skeleton && _skeleton->GetRig() ? _skeleton->GetRig()->FindClip(name) : nullptr;
}

// This clears the mix time, so SetMixTime counts only when it is called after the clip has begun.
// The pose kept is the one on view, so a blend that is interrupted goes on without a jump.
void SkeletonPlayer::Begin(const Clip&)
{
    // What has not been moved yet begins as the clip does.
    _from = _to.empty() ? Pose() : _skeleton->GetPose();
    _mixTime.reset();
    _mixedTime = 0;
}

void SkeletonPlayer::Show(const Clip& clip, float time)
{
    _to = _skeleton->GetRig()->GetPose(clip, time);
    Mix();
}

bool SkeletonPlayer::Advance(float seconds)
{
    if (!_skeleton)
        return false;
    // Counted before the clip moves on, so that a Mix within that call sees the new time.
    _mixedTime += seconds;
    const bool isPlaying = ClipPlayer::Advance(seconds);
    if (!isPlaying)
        Mix();
    // Asks for more time after the clip's end until the blend is done too.
    return isPlaying || !_from.empty();
}

void SkeletonPlayer::Mix()
{
    const float mixTime = _mixTime.value_or(_skeleton->GetRig()->GetMixTime());
    // This also catches a mix time of 0, which would otherwise be a divisor below.
    if (_mixedTime >= mixTime)
        _from.clear();
    if (_from.empty())
        return _skeleton->SetPose(_to);
    const float part = Easing(Easing::Kind::InOutSine).Evaluate(_mixedTime / mixTime);
    // Starting from the new pose gives alpha its new value at once; the loop blends only the other
    // channels. Halfway, an X going from 10 to 20 stands at 15.
    Pose pose = _to;
    for (size_t i = 0; i < pose.size(); ++i)
        for (const auto channel : { PartPose::X, PartPose::Y, PartPose::Rotation, PartPose::ScaleX, PartPose::ScaleY })
            pose[i][channel] = std::lerp(_from[i][channel], _to[i][channel], part);
    _skeleton->SetPose(std::move(pose));
}

}
