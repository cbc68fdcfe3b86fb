#pragma once

#include "engine/World.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/MixerGroup.h"
#include "engine/sound/SoundReader.h"

#include <algorithm>
#include <future>
#include <mutex>
#include <string>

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

    ~Mixer() override;

    /// A missing device is logged, and the game goes on in silence until there is one.
    void Open();
    void Close();
    /// Holds all sounds, for as long as the game itself stands still.
    void SetPaused(bool isPaused);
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

    struct Opened {
        uint32_t Device = 0;
        std::string Error; ///< when there is none
    };

    void OnMotion() override;
    void TendDevice();
    bool IsDeviceGone() const;
    void OpenDevice();
    /// As soon as it is there.
    void TakeDevice();
    void CloseDevice();
    void FadeOut();
    bool IsSilent() const;
    void Fade(float* samples, int count);
    Player* Find(Voice voice);
    const Player* Find(Voice voice) const;

    uint32_t _device = 0;
    std::future<Opened> _opening; ///< while its server has not answered
    Limiter _limiter;
    bool _isOpen = false;
    bool _isPaused = false;
    float _triedAgo = 0; ///< seconds since the device was to be opened
    float _patience = 1; ///< so many pass before it is tried again
    Voice _lastVoice = Voice::None;

    mutable std::mutex _lock;
    std::vector<Player> _players;
    bool _isUnattended = false;
    bool _isClosing = false;
    float _volume = 1; ///< of everything
    /// Seconds of frames since the device last asked for samples.
    float _waiting = 0;
};

}
