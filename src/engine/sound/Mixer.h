#pragma once

#include "engine/World.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/MixerGroup.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/SoundReader.h"

#include <algorithm>
#include <mutex>

namespace Morvane::Engine {

/// How a sound is played. All of it may change while it sounds.
struct VoiceSettings {
    float Volume = 1;
    /// 2 is twice as fast and an octave higher.
    float Pitch = 1;
    bool IsLooping = false;
    /// A muted sound goes on, unheard.
    bool IsMuted = false;
    AssetRef<MixerGroup> Group = nullptr;
};

/// One playing of a sound; it names nothing once that is over.
enum class Voice : uint64_t { None = 0 };

/// Mixes all sounds in the audio device's own thread. Without a device, or when it hangs, sounds last as long as the
/// game's frames say, so that nobody waits for one in vain.
class Mixer final : public FrameSystem {
public:
    /// So many sounds are heard at once, those that began first; the others only keep time.
    static constexpr int LargestChoir = 32;

    Mixer();
    ~Mixer() override;

    /// A missing device is logged, and the game goes on in silence until there is one.
    void Open() { _isOpen = true; }
    /// Holds all sounds, for as long as the game itself stands still.
    void SetPaused(bool isPaused) { _device.SetPaused(isPaused); }
    /// While nobody is there to listen, all sounds fade, and then the device rests. They come back softly too.
    void SetUnattended(bool isUnattended);

    Voice Play(AssetRef<Sound> sound, const VoiceSettings& settings, float fromSeconds = 0);
    void Change(Voice voice, const VoiceSettings& settings);
    void Stop(Voice voice);
    void Pause(Voice voice, bool isPaused);

    /// Until the sound is at its end or stopped; a paused one does not play.
    bool IsPlaying(Voice voice) const;
    /// It was silent at its beginning, so the rest is not heard either. Only music can join in later.
    bool IsMissed(Voice voice) const;
    /// Seconds from the beginning of the sound; 0 when it is over.
    float GetTime(Voice voice) const;

    /// Adds up the next samples, left and right by turns.
    void Mix(float* samples, int count);

private:
    struct Player {
        Voice Name;
        AssetRef<Sound> Source;
        SoundReader Samples;
        VoiceSettings Settings;
        double Position = 0;
        float GroupVolume = 1;
        /// What is heard: it follows what is wanted within some milliseconds, so that nothing clicks.
        float Gain = 0;
        bool IsPaused = false;
        bool IsStopped = false;
        bool IsOver = false;
        bool IsLost = false; ///< missed, whatever is wanted now

        /// Short, and heard from its beginning or not at all.
        bool IsEffect() const;
        bool IsBeyond(float seconds) const;
        bool IsMissed() const;
        /// The other one, which begins now, would only double this one.
        bool Covers(const Player& other) const;
        float GetWantedGain() const;
        float GetStep() const;
        float GetPitch() const { return std::max(0.f, Settings.Pitch); }
        void Add(float* samples, int count);
        /// Keeps time without being heard.
        void Skip(double samples);
        void Advance(double samples);
    };

    void OnMotion() override;
    bool IsSilent() const;
    void Fade(float* samples, int count);
    Player* Find(Voice voice);
    const Player* Find(Voice voice) const;

    bool _isOpen = false;
    Voice _lastVoice = Voice::None;

    mutable std::mutex _lock;
    std::vector<Player> _players;
    bool _isUnattended = false;
    bool _isClosing = false;
    float _volume = 1; ///< of everything

    Limiter _limiter;
    SoundDevice _device; ///< ends first, since it uses the others
};

}
