#pragma once

#include "engine/Component.h"
#include "engine/sound/Mixer.h"

namespace Morvane::Engine {

/// Plays one sound at a time. It falls silent when it is switched off.
class AudioSource final : public Component {
public:
    static void Describe(TypeBuilder<AudioSource>& type);

    /// Begins anew, or goes on after a pause. Nothing happens without a clip or while the component is off.
    void Play();
    void Stop();
    void Pause();
    /// A paused source does not play.
    bool IsPlaying() const;
    /// It plays, but came too late to be heard.
    bool IsMissed() const;

    /// Clip, settings and position of the other one; what plays here goes on with the new settings.
    void CopySettings(const AudioSource& other);

    const AssetRef<Sound>& GetClip() const { return _clip; }
    /// Takes effect at the next `Play`.
    void SetClip(AssetRef<Sound> clip) { _clip = std::move(clip); }

    float GetVolume() const { return _volume; }
    void SetVolume(float volume);
    float GetPitch() const { return _pitch; }
    void SetPitch(float pitch);
    bool IsLooping() const { return _loop; }
    bool IsMuted() const { return _mute; }
    void SetMuted(bool isMuted);
    const AssetRef<MixerGroup>& GetGroup() const { return _group; }
    void SetPlayOnWake(bool playsOnWake) { _playOnWake = playsOnWake; }

    /// Seconds from the beginning of the clip; before `Play`, where it will begin.
    float GetTime() const;
    void SetTime(float seconds);

private:
    void OnEnabled() override;
    void OnDisabled() override;

    VoiceSettings GetSettings() const { return { _volume, _pitch * _deviation, _loop, _mute, _group }; }
    void ApplySettings();

    AssetRef<Sound> _clip;
    float _volume = 1;
    float _pitch = 1;
    /// Each playing is higher or lower by up to this part, so that a voice does not repeat itself.
    float _pitchSpread = 0;
    bool _loop = false;
    bool _mute = false;
    bool _playOnWake = false;
    AssetRef<MixerGroup> _group;

    Voice _voice = Voice::None;
    float _deviation = 1; ///< of the pitch, for what plays now
    bool _isPaused = false;
    float _startTime = 0;
};

}
