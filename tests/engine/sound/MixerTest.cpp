/*
 * Plays tones of constant height and reads the mixer's output, so that loudness can be told from a
 * single sample. Time passes in two ways: Listen mixes a stretch of sound as a device would, and
 * RunFrames moves the world's clock, which must also bring sounds to their end. Voices stay the
 * handles by which tests change, pause and stop sounds. Apart from the one test that opens a
 * device, nothing here waits for real time.
 */
#include "engine/sound/Mixer.h"

#include "engine/Clock.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

namespace Morvane::Engine {

class MixerTest : public testing::Test {
protected:
    MixerTest() { Clock::SetFixedStep(0.1f); }
    // The step belongs to the clock and not to the world, so it would otherwise stay for later
    // tests.
    ~MixerTest() override { Clock::SetFixedStep({}); }

    /// The same height from the first to the last sample; 1 is as loud as it can be.
    static AssetRef<Sound> MakeTone(float seconds, float height = 0.5f)
    {
        const auto sample = int16_t(height * 32767);
        return std::make_shared<Sound>(std::vector<Sound::Sample>(size_t(seconds * Sound::Rate), { sample, sample }));
    }

    /// What the device would get.
    std::vector<float> Listen(float seconds)
    {
        // Left and right alternate, hence two floats for each moment.
        std::vector<float> samples(2 * size_t(seconds * Sound::Rate));
        _mixer.Mix(samples.data(), int(samples.size() / 2));
        return samples;
    }

    void RunFrames(int count)
    {
        for (int i = 0; i < count; ++i)
            _world.Frame();
    }

    World _world;
    Mixer& _mixer = _world.GetSystem<Mixer>();
};

TEST_F(MixerTest, NothingClicksWhateverHappensToASound)
{
    const VoiceSettings loud { .IsLooping = true }, muted { .IsLooping = true, .IsMuted = true };
    const Voice voice = _mixer.Play(MakeTone(1), loud);
    // Each change comes with the height that must be reached 0.13 seconds later. The empty one
    // stands for the start of the sound, which has to rise from 0 as well.
    const std::vector<std::pair<std::function<void()>, float>> changes {
        { [] {}, 0.5f },
        { [&] { _mixer.Change(voice, muted); }, 0 },
        { [&] { _mixer.Change(voice, loud); }, 0.5f },
        { [&] { _mixer.Pause(voice, true); }, 0 },
        { [&] { _mixer.Pause(voice, false); }, 0.5f },
        { [&] { _mixer.Stop(voice); }, 0 },
    };
    // Carried over from one change to the next, so that a jump between two calls of Mix is found
    // too. With steps of 0.005 at most, the way from 0 to 0.5 takes a hundred samples or more.
    float last = 0;
    for (const auto& [change, expected] : changes) {
        change();
        for (const float sample : Listen(0.13f)) {
            EXPECT_NEAR(sample, last, 0.005f);
            last = sample;
        }
        EXPECT_NEAR(last, expected, 0.001f);
    }
}

TEST_F(MixerTest, FadesWhileNobodyIsThereToListen)
{
    _mixer.Play(MakeTone(1), { .IsLooping = true });
    EXPECT_NEAR(Listen(0.1f).back(), 0.5f, 0.001f);
    _mixer.SetUnattended(true);
    // A tenth is lost in one second, so silence comes after ten. The way back is faster: half the
    // height after half a second.
    EXPECT_NEAR(Listen(1).back(), 0.45f, 0.01f);
    EXPECT_EQ(Listen(10).back(), 0);
    _mixer.SetUnattended(false);
    EXPECT_NEAR(Listen(0.5f).back(), 0.25f, 0.01f);
    EXPECT_NEAR(Listen(0.6f).back(), 0.5f, 0.001f);
}

TEST_F(MixerTest, TheDeviceRestsWhileNobodyIsThereToListen)
{
    const auto becomes = [&](bool isInUse) {
        // Audio has no current driver while SDL's audio is shut down. Frames run between the looks
        // because the mixer opens and closes its device along with them. After 5000 tries it gives
        // up, so a failure can't hang the test.
        for (int i = 0; i < 5000 && isInUse != bool(SDL_GetCurrentAudioDriver()); ++i) {
            _world.Frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // the device has its own time
        }
        return isInUse == bool(SDL_GetCurrentAudioDriver());
    };
    _mixer.Open();
    EXPECT_TRUE(becomes(true));
    _mixer.SetUnattended(true);
    // Mixes eleven seconds in one go, which ends the fade of ten seconds without waiting for it.
    Listen(11);
    EXPECT_TRUE(becomes(false));
    _mixer.SetUnattended(false);
    EXPECT_TRUE(becomes(true));
}

TEST_F(MixerTest, PitchAndLoopMoveThePlaceInTheSound)
{
    const Voice plain = _mixer.Play(MakeTone(1), {});
    const Voice fast = _mixer.Play(MakeTone(1), { .Pitch = 1.5f });
    const Voice looping = _mixer.Play(MakeTone(1), { .Pitch = 1.5f, .IsLooping = true }, 0.2f);

    Listen(0.6f);
    // The fast one has moved 0.6 * 1.5 = 0.9. The looping one began at 0.2, came to 1.1 and so
    // stands at 0.1 of its second round.
    EXPECT_NEAR(_mixer.GetTime(plain), 0.6f, 0.001f);
    EXPECT_NEAR(_mixer.GetTime(fast), 0.9f, 0.001f);
    EXPECT_NEAR(_mixer.GetTime(looping), 0.1f, 0.001f);

    // Now the fast one would be at 1.05, behind its end, while the plain one is at 0.7.
    Listen(0.1f);
    EXPECT_TRUE(_mixer.IsPlaying(plain));
    EXPECT_FALSE(_mixer.IsPlaying(fast));
    EXPECT_TRUE(_mixer.IsPlaying(looping));
}

TEST_F(MixerTest, SoundsEndInTimeWithoutADevice)
{
    const Voice heard = _mixer.Play(MakeTone(0.35f), {});
    const Voice muted = _mixer.Play(MakeTone(0.35f), { .IsMuted = true });
    const Voice paused = _mixer.Play(MakeTone(0.35f), {});
    _mixer.Pause(paused, true);

    // Three frames are 0.3 of 0.35 seconds, and the fourth goes beyond the end. A muted sound
    // keeps time like a heard one, but a paused one still has its whole length before it.
    RunFrames(3);
    EXPECT_TRUE(_mixer.IsPlaying(heard));
    EXPECT_TRUE(_mixer.IsPlaying(muted));
    RunFrames(1);
    EXPECT_FALSE(_mixer.IsPlaying(heard));
    EXPECT_FALSE(_mixer.IsPlaying(muted));

    _mixer.Pause(paused, false);
    RunFrames(3);
    EXPECT_TRUE(_mixer.IsPlaying(paused));
    RunFrames(1);
    EXPECT_FALSE(_mixer.IsPlaying(paused));
}

TEST_F(MixerTest, ASoundStruckSeveralTimesAtOnceIsHeardOnce)
{
    const auto tone = MakeTone(1, 0.1f);
    _mixer.Play(tone, {});
    _mixer.Play(tone, {});
    // Two tones would give 0.2, so the second was left out.
    EXPECT_NEAR(Listen(0.05f).back(), 0.1f, 0.001f);
    // Only 0.05 seconds after the first, this still counts as its double. The 0.2 below comes from
    // the first one and the one of higher pitch.
    _mixer.Play(tone, {});
    _mixer.Play(tone, { .Pitch = 1.5f });
    EXPECT_NEAR(Listen(0.05f).back(), 0.2f, 0.001f) << "another tone is no double";
    // Now 0.1 seconds have passed since the first one, and the same tone is added as a third.
    _mixer.Play(tone, {});
    EXPECT_NEAR(Listen(0.02f).back(), 0.3f, 0.001f) << "the first one has gone on";
}

TEST_F(MixerTest, WhoeverWasSilentAtTheBeginningDoesNotComeInLater)
{
    const auto listen = [&](const AssetRef<Sound>& sound, bool isLooping) {
        // Starts muted and is unmuted a tenth of a second later. A short sound that is missed
        // stays missed, while a loop or a long piece comes in.
        const Voice voice = _mixer.Play(sound, { .IsLooping = isLooping, .IsMuted = true });
        Listen(0.1f);
        _mixer.Change(voice, { .IsLooping = isLooping });
        const float heard = Listen(0.1f).back();
        _mixer.Stop(voice);
        // Lets the stopped voice fade out, so that nothing of it is left in the next measurement.
        Listen(0.2f);
        return heard;
    };
    EXPECT_EQ(listen(MakeTone(1), false), 0);
    EXPECT_NEAR(listen(MakeTone(1), true), 0.5f, 0.001f);
    EXPECT_NEAR(listen(MakeTone(30), false), 0.5f, 0.001f) << "music";
}

TEST_F(MixerTest, MoreSoundsThanCanBeHeardKeepTime)
{
    std::vector<Voice> voices;
    // Every tone is a sound of its own, as the same one struck many times at once would be heard
    // once.
    for (int i = 0; i < 2 * Mixer::LargestChoir; ++i)
        voices.push_back(_mixer.Play(MakeTone(0.2f, 0.01f), {}));
    // Half of the voices make up the sum. The last one is not among them, yet it goes on and ends
    // after 0.2 seconds with the others.
    EXPECT_NEAR(Listen(0.1f).back(), 0.01f * Mixer::LargestChoir, 0.001f);
    EXPECT_TRUE(_mixer.IsPlaying(voices.back()));
    Listen(0.1f);
    EXPECT_FALSE(_mixer.IsPlaying(voices.back()));
}

TEST_F(MixerTest, AGroupIsAsLoudAsItsParameters)
{
    const AssetRef<MixerParameters> parameters =
        std::make_shared<MixerParameters>(std::vector<MixerValue> { { "MusicVolume", 1 }, { "MusicBelowVoices", 1 } });
    const AssetRef<MixerSnapshot> plain = std::make_shared<MixerSnapshot>();
    const AssetRef<MixerSnapshot> voices =
        std::make_shared<MixerSnapshot>(std::vector<MixerValue> { { "MusicVolume", 0 }, { "MusicBelowVoices", 0.5f } });
    // The group's loudness is the product of both parameters, times the tone's own 0.5.
    const AssetRef<MixerGroup> music =
        std::make_shared<MixerGroup>(parameters, std::vector<std::string> { "MusicVolume", "MusicBelowVoices" });
    _mixer.Play(MakeTone(100), { .Group = music });

    const auto listen = [&](int frames) {
        RunFrames(frames);
        return Listen(0.01f).back();
    };
    EXPECT_NEAR(listen(1), 0.5f, 0.001f);

    parameters->Set("MusicVolume", 0.8f); // the player's own choice, which no snapshot changes
    EXPECT_NEAR(listen(1), 0.4f, 0.001f);

    parameters->Blend({ { voices, 1 } }, 0.4f);
    // Two frames are half of the 0.4 seconds, so MusicBelowVoices is at 0.75: 0.5 * 0.8 * 0.75 =
    // 0.3. The snapshot's 0 for MusicVolume has no effect after Set.
    EXPECT_NEAR(listen(2), 0.3f, 0.001f) << "half way";
    EXPECT_NEAR(listen(3), 0.2f, 0.001f);

    parameters->Blend({ { voices, 1 }, { plain, 3 } }, 0);
    // The weights 1 and 3 make a quarter and three quarters. The plain snapshot names no value and
    // counts as 1, so 0.25 * 0.5 + 0.75 = 0.875, and 0.5 * 0.8 * 0.875 = 0.35.
    EXPECT_NEAR(listen(1), 0.35f, 0.001f) << "a quarter of the way";

    EXPECT_EQ(parameters->Find("Unknown"), std::nullopt);
}

}
