/*
 * Plays a clip through the world's mixer and keeps the name of the voice that the mixer gave it.
 * Settings live here and are sent to that voice whenever they change. The start time is used up by
 * the next Play, while a pause keeps the voice so that Play can let it go on.
 */
#include "engine/sound/AudioSource.h"

#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Engine {

namespace {

    Mixer& GetMixer() { return World::Current().GetSystem<Mixer>(); }

}

REGISTER_TYPE(AudioSource);

void AudioSource::Describe(TypeBuilder<AudioSource>& type)
{
    type.Field("_clip", &AudioSource::_clip)
        .Field("_volume", &AudioSource::_volume)
        .Field("_pitch", &AudioSource::_pitch)
        .Field("_pitchSpread", &AudioSource::_pitchSpread)
        .Field("_loop", &AudioSource::_loop)
        .Field("_mute", &AudioSource::_mute)
        .Field("_playOnWake", &AudioSource::_playOnWake)
        .Field("_group", &AudioSource::_group)
        .Operation("Play", &AudioSource::Play)
        .Operation("Stop", &AudioSource::Stop)
        .Operation("Pause", &AudioSource::Pause);
}

void AudioSource::Play()
{
    if (!_clip || !IsActiveAndEnabled())
        return;
    if (std::exchange(_isPaused, false))
        return GetMixer().Pause(_voice, false);
    GetMixer().Stop(_voice);
    // Drawn before GetSettings, which multiplies it into the pitch. A spread of 0.1 gives a factor
    // between 0.9 and 1.1, kept until the next beginning.
    _deviation = _pitchSpread > 0 ? Random::Range(1 - _pitchSpread, 1 + _pitchSpread) : 1;
    _voice = GetMixer().Play(_clip, GetSettings(), std::exchange(_startTime, 0));
}

void AudioSource::Stop()
{
    GetMixer().Stop(std::exchange(_voice, Voice::None));
    _isPaused = false;
    _startTime = 0;
}

void AudioSource::Pause()
{
    // Asked before the mixer pauses the voice, since a paused one no longer counts as playing. A
    // second Pause keeps the flag, and a source that wasn't playing doesn't get it.
    _isPaused |= IsPlaying();
    GetMixer().Pause(_voice, true);
}

bool AudioSource::IsMissed() const { return GetMixer().IsMissed(_voice); }

bool AudioSource::IsPlaying() const { return _voice != Voice::None && GetMixer().IsPlaying(_voice); }

void AudioSource::CopySettings(const AudioSource& other)
{
    _clip = other._clip;
    _volume = other._volume;
    _pitch = other._pitch;
    _pitchSpread = other._pitchSpread;
    _loop = other._loop;
    _mute = other._mute;
    _playOnWake = other._playOnWake;
    _group = other._group;
    ApplySettings();
    // If the source is playing, this starts the new clip as a new voice; otherwise the time waits
    // for Play.
    SetTime(other.GetTime());
}

void AudioSource::SetVolume(float volume)
{
    _volume = volume;
    ApplySettings();
}

void AudioSource::SetPitch(float pitch)
{
    _pitch = pitch;
    ApplySettings();
}

void AudioSource::SetMuted(bool isMuted)
{
    _mute = isMuted;
    ApplySettings();
}

void AudioSource::ApplySettings()
{
    if (_voice != Voice::None)
        GetMixer().Change(_voice, GetSettings());
}

float AudioSource::GetTime() const { return IsPlaying() || _isPaused ? GetMixer().GetTime(_voice) : _startTime; }

void AudioSource::SetTime(float seconds)
{
    const bool wasPlaying = IsPlaying();
    // Stop clears the start time and the pause, so the time is set after it. A paused source
    // therefore stays silent, and its next Play begins a new voice there.
    Stop();
    _startTime = seconds;
    if (wasPlaying)
        Play();
}

void AudioSource::OnEnabled()
{
    if (_playOnWake)
        Play();
}

void AudioSource::OnDisabled()
{
    // A paused voice would never reach its end by itself, so it is stopped like loops and sounds
    // that play on waking.
    if (_loop || _playOnWake || _isPaused)
        return Stop();
    // Letting go of the name leaves the voice to play out in the mixer, beyond the reach of later
    // settings.
    _voice = Voice::None; // a button that goes when it is pressed is heard all the same
    _startTime = 0;
}

}
