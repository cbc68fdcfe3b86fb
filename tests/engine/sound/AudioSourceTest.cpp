/*
 * Drives an AudioSource by frames of a tenth of a second and checks whether it plays and at which
 * time. Most of it needs no samples, as a silent clip of one second keeps time just as well. One
 * test mixes the sound itself, to tell a source that says it is silent from one that is no longer
 * heard.
 */
#include "engine/sound/AudioSource.h"

#include "engine/Clock.h"
#include "engine/SceneObject.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

class AudioSourceTest : public testing::Test {
protected:
    AudioSourceTest()
    {
        Clock::SetFixedStep(0.1f);
        // As many samples as one second has, all zero. The members below are already built when
        // this runs.
        _source->SetClip(std::make_shared<Sound>(std::vector<Sound::Sample>(Sound::Rate)));
    }
    ~AudioSourceTest() override { Clock::SetFixedStep({}); }

    void RunFrames(int count)
    {
        for (int i = 0; i < count; ++i)
            _world.Frame();
    }

    // Must be declared first, as the object and its source are created in this world.
    World _world;
    SceneObject& _object = SceneObject::Create("Bell");
    Ref<AudioSource> _source = _object.Add<AudioSource>();
};

TEST_F(AudioSourceTest, PlaysToTheEndAndAgain)
{
    for (int i = 0; i < 2; ++i) {
        _source->Play();
        EXPECT_TRUE(_source->IsPlaying());
        RunFrames(9);
        EXPECT_TRUE(_source->IsPlaying());
        EXPECT_NEAR(_source->GetTime(), 0.9f, 0.01f);
        // Eleven steps of 0.1 are past the end whatever the rounding. The time then goes back to
        // 0, which lets the second round start like the first.
        RunFrames(2);
        EXPECT_FALSE(_source->IsPlaying());
        EXPECT_EQ(_source->GetTime(), 0);
    }
}

TEST_F(AudioSourceTest, GoesOnAfterAPause)
{
    _source->Play();
    RunFrames(3);
    _source->Pause();
    // The second pause must not act as a switch that lets the sound go on.
    _source->Pause();
    RunFrames(3);
    EXPECT_FALSE(_source->IsPlaying());
    EXPECT_NEAR(_source->GetTime(), 0.3f, 0.01f);
    _source->Play();
    RunFrames(1);
    EXPECT_NEAR(_source->GetTime(), 0.4f, 0.01f);
}

TEST_F(AudioSourceTest, IsSilentWhileSwitchedOff)
{
    _source->SetPlayOnWake(true);
    _source->Play();
    _object.SetActive(false);
    EXPECT_FALSE(_source->IsPlaying());
    _source->Play();
    EXPECT_FALSE(_source->IsPlaying());
    _object.SetActive(true);
    EXPECT_TRUE(_source->IsPlaying()) << "it plays whenever it is switched on";
}

TEST_F(AudioSourceTest, AButtonThatGoesWhenItIsPressedIsHeard)
{
    _source->SetClip(std::make_shared<Sound>(std::vector<Sound::Sample>(2 * Sound::Rate, { 10000, 10000 })));
    const auto listen = [this] {
        // Two floats make one stereo sample, so this is a quarter of a second, and the last float
        // is its right channel.
        std::vector<float> samples(Sound::Rate / 2);
        _world.GetSystem<Mixer>().Mix(samples.data(), int(samples.size() / 2));
        return samples.back();
    };
    _source->Play();
    _object.SetActive(false);
    // The source was started by Play and not by waking, so its sound goes on without the object.
    EXPECT_GT(listen(), 0.1f);
    // Two seconds let the first sound run out, so that it can't be mistaken for the next one.
    RunFrames(20);

    _source->SetPlayOnWake(true);
    _object.SetActive(true);
    EXPECT_GT(listen(), 0.1f);
    _object.SetActive(false);
    // Half a second for the sound to fade before silence is expected.
    listen();
    listen();
    EXPECT_EQ(listen(), 0) << "what belongs to the object ends with it";
}

TEST_F(AudioSourceTest, CopiesHowAndWhereAnotherSoundPlays)
{
    Ref<AudioSource> copy = SceneObject::Create("Copy").Add<AudioSource>();
    _source->SetPitch(2);
    _source->SetTime(0.4f);
    copy->CopySettings(*_source);
    copy->Play();
    RunFrames(2);
    // The copied time of 0.4 plus two frames at double pitch, 0.2 each. Two more would reach 1.2,
    // behind the end of the clip.
    EXPECT_NEAR(copy->GetTime(), 0.8f, 0.01f);
    RunFrames(2);
    EXPECT_FALSE(copy->IsPlaying());
}

}
