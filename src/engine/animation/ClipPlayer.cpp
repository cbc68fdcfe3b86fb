/*
 * Plays one clip at a time: Play binds its tracks, and each Advance moves the time on, shows the
 * pose and raises the events passed. Listeners and events may call back into the player, so it
 * holds its own reference to the clip and looks at its state again afterwards. Begin has to come
 * before Show, which pairs fields and tracks by index.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(ClipPlayer);

void ClipPlayer::Describe(TypeBuilder<ClipPlayer>& type)
{
    type.Field("clip", &ClipPlayer::_clip)
        .Field("clips", &ClipPlayer::_clips)
        .Field("playOnWake", &ClipPlayer::_playOnWake)
        .Operation("Play", static_cast<bool (ClipPlayer::*)()>(&ClipPlayer::Play))
        .Operation("Stop", &ClipPlayer::Stop);
}

AssetRef<Clip> ClipPlayer::Find(std::string_view name) const
{
    for (const auto& clip : _clips)
        if (clip && clip->GetName() == name)
            return clip;
    return _clip && _clip->GetName() == name ? _clip : nullptr;
}

void ClipPlayer::OnEnabled()
{
    if (_playOnWake && !IsPlaying())
        Play();
}

bool ClipPlayer::Play(const AssetRef<Clip>& clip)
{
    if (!clip || !IsEnabled() || !GetObject().IsActive()) // also for those that are switched on just before it
        return false;
    const AssetRef<Clip> begun = clip; // it may be the one that is stopped here
    Stop();
    _playing = begun;
    _time = 0;
    _isAtStart = true;
    Begin(*begun);
    Resume();
    Started.Raise(*begun);
    return true;
}

void ClipPlayer::Begin(const Clip& clip)
{
    std::vector<FieldPath> paths;
    for (const ClipTrack& track : clip.GetTracks())
        paths.push_back(track.Target);
    _fields = BoundFields(GetObject(), paths);
}

void ClipPlayer::Show(const Clip& clip, float time)
{
    for (size_t i = 0; i < _fields.GetCount(); ++i)
        _fields.Set(i, clip.GetTracks()[i].Values.Evaluate(time));
    _fields.Apply();
}

void ClipPlayer::Queue(const AssetRef<Clip>& clip)
{
    if (IsPlaying())
        _queued.push_back(clip);
    else
        Play(clip);
}

void ClipPlayer::Stop()
{
    _queued.clear();
    // Emptied before Ended is raised, so listeners find the player stopped and a further Stop
    // raises nothing.
    if (const auto ended = std::exchange(_playing, nullptr))
        Ended.Raise(*ended);
}

bool ClipPlayer::Advance(float seconds)
{
    const AssetRef<Clip> clip = _playing;
    if (!clip)
        return false;
    // RaiseEvents leaves out its lower bound, so the first step begins at -1 to include events at
    // 0.
    const double before = std::exchange(_isAtStart, false) ? -1 : _time;
    _time += seconds;
    Show(*clip, clip->ToTrackTime(_time));
    clip->RaiseEvents(GetObject(), before, _time);
    // The flag was cleared above; if it is set again, a call has restarted even the same clip.
    if (_isAtStart || _playing != clip)
        return IsPlaying(); // a call has begun or stopped something
    if (clip->IsLooping() || _time < clip->GetLength())
        return true;

    // Set aside because Stop, which Play calls too, clears the queue. Entries that Play refuses
    // are dropped until one begins; the rest is put back.
    auto queued = std::exchange(_queued, {});
    Stop();
    while (!queued.empty() && !IsPlaying()) {
        const auto next = queued.front();
        queued.pop_front();
        Play(next);
    }
    _queued = std::move(queued);
    return IsPlaying();
}

}
