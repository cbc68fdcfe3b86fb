/*
 * Adds up all playing sounds for the audio device and keeps their time when they can't be heard.
 * The game starts and changes players, the device's callback moves them on through Mix, and _lock
 * guards what both touch. Stopping only sets a flag: the player fades, is marked as over, and is
 * removed by a later OnMotion. Gains move in small steps, and a fade over the whole mix comes
 * before the limiter.
 */
#include "engine/sound/Mixer.h"

#include "engine/Clock.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <utility>

namespace Morvane::Engine {

namespace {

    /// From silence to full volume and back.
    constexpr float FadeSeconds = 0.005f;
    // Gain for each sample. The smaller steps below take 24 and 120 times as long from full
    // volume: 0.12 and 0.6 seconds.
    constexpr float GainStep = 1 / (FadeSeconds * Sound::Rate);
    /// A tool's noise stops as if a hand were laid on it, but what was struck rings on for a moment, and so does music.
    constexpr float StoppingStep = GainStep / 24, RingingStep = GainStep / 120;
    // In seconds. Only a loop shorter than this stops with StoppingStep.
    constexpr float LongestTool = 3;
    /// The same sound again so soon would only be louder, or hollow.
    constexpr float SameMoment = 0.07f;
    /// An effect that has been silent for longer is not worth hearing.
    constexpr float LongestDelay = 0.03f;
    /// What is longer is music, which can join in at any time.
    constexpr float LongestEffect = 5;
    /// In which all falls silent when nobody is there, and comes back with the player.
    constexpr float LeavingSeconds = 10, ReturningSeconds = 1;
    /// At the game's end it is quick, but doesn't click.
    constexpr float ClosingSeconds = 0.05f;

}

Mixer::Mixer()
    : _device([this](float* samples, int count) {
        // The limiter has to see the finished sum, since sounds that are quiet alone can be too
        // loud together.
        Mix(samples, count);
        _limiter.Apply(samples, count);
    })
{
}

Mixer::~Mixer()
{
    {
        // The lock is let go before the wait, because both IsSilent and the fading in Mix need it.
        // The wait is some 200 milliseconds at most, ample for a fade of 50.
        const std::lock_guard guard(_lock);
        _isClosing = true;
    }
    for (int i = 0; i < 20 && !IsSilent(); ++i) // until all has faded
        SDL_Delay(10);
}

void Mixer::SetUnattended(bool isUnattended)
{
    const std::lock_guard guard(_lock);
    _isUnattended = isUnattended;
}

bool Mixer::IsSilent() const
{
    const std::lock_guard guard(_lock);
    return _volume == 0 || !_device.IsPlaying();
}

Voice Mixer::Play(AssetRef<Sound> sound, const VoiceSettings& settings, float fromSeconds)
{
    // The sound must not be null. The player is made ready before the lock is taken, so that the
    // audio thread waits less.
    Player player {
        .Name = Voice(uint64_t(_lastVoice) + 1), .Source = sound, .Samples = SoundReader(*sound), .Settings = settings
    };
    player.GroupVolume = settings.Group ? settings.Group->GetVolume() : 1;
    // A start past the end wraps around in a loop; any other sound is over at once.
    player.Advance(double(std::max(0.f, fromSeconds)) * Sound::Rate);
    _lastVoice = player.Name;
    const std::lock_guard guard(_lock);
    // A lost player still gets a voice and runs to its end, so whoever waits for it is not left
    // waiting.
    player.IsLost = std::ranges::any_of(_players, [&](const Player& other) { return other.Covers(player); });
    _players.push_back(std::move(player));
    return _lastVoice;
}

void Mixer::Change(Voice voice, const VoiceSettings& settings)
{
    const float groupVolume = settings.Group ? settings.Group->GetVolume() : 1;
    const std::lock_guard guard(_lock);
    if (Player* player = Find(voice)) {
        // Has to come before the new settings, since IsMissed asks whether the player was muted
        // until now. An effect unmuted too late stays lost instead of coming in halfway.
        player->IsLost |= !settings.IsMuted && player->IsMissed();
        player->Settings = settings;
        player->GroupVolume = groupVolume;
    }
}

void Mixer::Stop(Voice voice)
{
    const std::lock_guard guard(_lock);
    // From here on Find passes the player over, so its voice names nothing although it may still
    // be fading.
    if (Player* player = Find(voice))
        player->IsStopped = true;
}

void Mixer::Pause(Voice voice, bool isPaused)
{
    const std::lock_guard guard(_lock);
    if (Player* player = Find(voice))
        player->IsPaused = isPaused;
}

bool Mixer::IsPlaying(Voice voice) const
{
    const std::lock_guard guard(_lock);
    const Player* player = Find(voice);
    return player && !player->IsPaused;
}

bool Mixer::IsMissed(Voice voice) const
{
    const std::lock_guard guard(_lock);
    const Player* player = Find(voice);
    return player && player->IsMissed();
}

float Mixer::GetTime(Voice voice) const
{
    const std::lock_guard guard(_lock);
    const Player* player = Find(voice);
    // Position counts samples of the sound itself, so at pitch 2 this grows by two seconds in each
    // second.
    return player ? float(player->Position / Sound::Rate) : 0;
}

const Mixer::Player* Mixer::Find(Voice voice) const
{
    for (const Player& player : _players)
        if (player.Name == voice && !player.IsStopped && !player.IsOver)
            return &player;
    return nullptr;
}

Mixer::Player* Mixer::Find(Voice voice) { return const_cast<Player*>(std::as_const(*this).Find(voice)); }

void Mixer::OnMotion()
{
    const float passed = Clock::GetUnscaledDelta();
    // IsSilent takes the lock itself, so it is asked before this method does.
    const bool mayRest = _isUnattended && IsSilent(); // playing silence keeps a processor and the sound card awake
    _device.Tend(passed, _isOpen && !mayRest);
    const bool isUnheard = !_device.IsPlaying() && !_device.IsPaused();
    // Declared before the guard and so destroyed after it, when the lock is free again.
    std::vector<Player> over; // their sounds may go with them, which the audio thread must not wait for
    const std::lock_guard guard(_lock);
    for (Player& player : _players) {
        // Group volumes are read here and kept in the player, so that the audio thread needn't
        // look into the groups.
        if (player.Settings.Group)
            player.GroupVolume = player.Settings.Group->GetVolume();
        // No callback moves the players on now, so the frame's time does. A paused device is left
        // out: its sounds stand still.
        if (isUnheard)
            player.Skip(double(passed) * Sound::Rate);
    }
    // Stable, because Mix gives its places to the players in the order in which they began.
    const auto firstOver =
        std::stable_partition(_players.begin(), _players.end(), [](const Player& player) { return !player.IsOver; });
    std::move(firstOver, _players.end(), std::back_inserter(over));
    _players.erase(firstOver, _players.end());
}

void Mixer::Mix(float* samples, int count)
{
    std::fill_n(samples, 2 * count, 0.f);
    const std::lock_guard guard(_lock);
    int choir = 0;
    for (Player& player : _players) {
        const bool isHeard = !player.IsOver && (player.Gain > 0 || player.GetWantedGain() > 0);
        // Only players that can be heard take a place. The 33rd is skipped, and when a place
        // becomes free it fades in where it would have been by then.
        if (isHeard && ++choir <= LargestChoir)
            player.Add(samples, count);
        else
            player.Skip(count);
    }
    Fade(samples, count);
}

void Mixer::Fade(float* samples, int count)
{
    if (_volume == 1 && !_isUnattended && !_isClosing)
        return;
    const float change = _isClosing ? -1 / ClosingSeconds : _isUnattended ? -1 / LeavingSeconds : 1 / ReturningSeconds;
    for (int i = 0; i < 2 * count; ++i) {
        // The loop meets two values for each frame, hence the 2. The clamp ends at exactly 0 or 1,
        // which IsSilent and the test above rely on.
        _volume = std::clamp(_volume + change / (2 * Sound::Rate), 0.f, 1.f);
        samples[i] *= _volume;
    }
}

bool Mixer::Player::IsEffect() const { return !Settings.IsLooping && Source->GetLength() < LongestEffect; }

// Compares with the position after so many seconds at the present pitch: at pitch 2, 0.07 seconds
// reach 0.14 seconds into the sound. A player that began further in is beyond from the start.
bool Mixer::Player::IsBeyond(float seconds) const { return Position > double(seconds * GetPitch()) * Sound::Rate; }

bool Mixer::Player::IsMissed() const { return IsLost || (Settings.IsMuted && IsEffect() && IsBeyond(LongestDelay)); }

bool Mixer::Player::Covers(const Player& other) const
{
    const bool isHeard = !IsStopped && !IsOver && !IsLost && !Settings.IsMuted;
    // Pitches must match exactly, so two playings with different random deviations are both heard.
    return isHeard && IsEffect() && !IsBeyond(SameMoment) && Source == other.Source && GetPitch() == other.GetPitch();
}

float Mixer::Player::GetWantedGain() const
{
    return IsPaused || IsStopped || IsLost || Settings.IsMuted ? 0 : std::max(0.f, Settings.Volume * GroupVolume);
}

float Mixer::Player::GetStep() const
{
    if (!IsStopped)
        return GainStep;
    return Settings.IsLooping && Source->GetLength() < LongestTool ? StoppingStep : RingingStep;
}

void Mixer::Player::Add(float* samples, int count)
{
    const size_t length = Source->GetSampleCount();
    const float wanted = GetWantedGain(), step = GetStep();
    for (int i = 0; i < count && !IsOver; ++i) {
        // Goes towards the wanted gain by one step at most: from 0.5 to 1 with a step of 0.01, the
        // next is 0.51. The last step lands on the goal itself, so the test for 0 below can
        // succeed.
        Gain = std::clamp(wanted, Gain - step, Gain + step);
        // A paused player keeps its position here until it goes on; a stopped one is over. A muted
        // one passes and keeps time.
        if (Gain == 0 && (IsPaused || IsStopped)) {
            IsOver = IsStopped;
            return;
        }
        // Position may lie between two samples: 10.25 takes three quarters of sample 10 and a
        // quarter of 11. After the last sample a loop blends into its first, and any other sound
        // holds the last.
        const size_t at = size_t(Position), next = at + 1 < length ? at + 1 : Settings.IsLooping ? 0 : at;
        const float between = float(Position - double(at));
        const auto first = Samples.Get(at), second = Samples.Get(next);
        for (int side = 0; side < 2; ++side)
            samples[2 * i + side] += Gain / 32768 * (first[side] + between * float(second[side] - first[side]));
        Advance(GetPitch());
    }
}

void Mixer::Player::Skip(double samples)
{
    // From 0 the player fades in when it is heard again. Nothing is left to fade out, so a stopped
    // one is over at once.
    Gain = 0;
    IsOver |= IsStopped;
    if (!IsPaused)
        Advance(samples * GetPitch());
}

void Mixer::Player::Advance(double samples)
{
    const double length = double(Source->GetSampleCount());
    Position += samples;
    if (Position < length)
        return;
    // The remainder, since a skip can pass several rounds: 2003 in a loop of 1000 becomes 3. An
    // empty sound is over even when looping, so Add never reads from it.
    if (Settings.IsLooping && length > 0)
        Position = std::fmod(Position, length);
    else
        IsOver = true;
}

}
