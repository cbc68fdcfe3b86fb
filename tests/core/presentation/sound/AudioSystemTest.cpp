/*
 * Checks how an AudioSystem shares out the places of a group, changes the mix while the group is
 * heard and saves a parameter of the mixer. The scene "Hall" has one group with two places. Sounds
 * join it by naming "voices" as their group and being played through GetSystem, and the effect is
 * read from their muting or from the value of "Music" in the mix.
 */
#include "core/presentation/sound/SoundTest.h"
#include "core/state/DeserializationState.h"
#include "core/state/SerializationState.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

class AudioSystemTest : public SoundTest {
protected:
    // The snapshots set Music to 0.2 while the group sounds and to 1 otherwise. The exposed
    // parameter spans 0.5 to 1.5, so a normalized 0.25 means 0.75.
    AudioSystemTest()
    {
        LoadAsset("mix", R"({ "type": "MixerParameters", "_parameters": [ { "name": "Music", "value": 1 } ] })");
        LoadAsset("softly", R"({ "type": "MixerSnapshot", "_values": [ { "name": "Music", "value": 0.2 } ] })");
        LoadAsset("usual", R"({ "type": "MixerSnapshot", "_values": [ { "name": "Music", "value": 1 } ] })");
        LoadAsset("voices", R"({ "type": "MixerGroup", "_parameters": "mix" })");
        LoadAsset(
            "music", R"({ "type": "AudioMixerExposedParameter", "_audioMixer": "mix", "_exposedParameterName": "Music",
            "_minAbsoluteValue": 0.5, "_maxAbsoluteValue": 1.5 })");
        SceneTest::Load(R"({ "name": "Hall", "components": [
            { "type": "AudioSystem", "_savedParameters": [ "music" ], "_groups": [ "@Hall" ], "_defaultSnapshot": "usual" },
            { "type": "AudioSystemGroup", "_targetAudioGroup": "voices", "_maxAvailableSources": 2, "_snapshot": "softly" } ] })");
    }

    AudioSystem& GetSystem() { return Get<AudioSystem>("Hall"); }
    float GetMusic() { return *Engine::AssetStore::Current().Load<Engine::MixerParameters>("mix")->Find("Music"); }
};

TEST_F(AudioSystemTest, OnlyTheFirstSoundsOfAGroupAreHeard)
{
    std::vector<Engine::AudioSource*> sounds;
    const auto isMuted = [&sounds] {
        std::vector<bool> muted;
        for (const auto* sound : sounds)
            muted.push_back(sound->IsMuted());
        return muted;
    };
    for (const char* name : { "One", "Two", "Three" }) {
        sounds.push_back(&LoadSound(name, "", R"(, "_group": "voices")"));
        GetSystem().Play(*sounds.back());
    }
    EXPECT_THAT(isMuted(), testing::ElementsAre(false, false, true));
    // Frees one of the two places. Three is still waiting and becomes audible within a frame.
    sounds[0]->Stop();
    RunFrame();
    EXPECT_THAT(isMuted(), testing::ElementsAre(false, false, false));
}

TEST_F(AudioSystemTest, WhatCameTooLateTakesNobodysPlace)
{
    const auto play = [this](const char* name) -> Engine::AudioSource& {
        auto& sound = LoadSound(name, "", R"(, "_group": "voices")");
        GetSystem().Play(sound);
        return sound;
    };
    auto& first = play("One");
    play("Two");
    const auto& late = play("Three");
    // After five frames of waiting Three counts as missed. The place freed by One therefore goes
    // to Four, and Five finds the group full again with Two and Four.
    for (int i = 0; i < 5; ++i)
        RunFrame();
    EXPECT_TRUE(late.IsMissed());
    GetSystem().Stop(first);
    EXPECT_FALSE(play("Four").IsMuted());
    EXPECT_TRUE(play("Five").IsMuted());
}

TEST_F(AudioSystemTest, AGroupChangesTheMixWhileItIsHeard)
{
    auto& voice = LoadSound("Voice", "", R"(, "_group": "voices")");
    GetSystem().Play(voice);
    EXPECT_FLOAT_EQ(GetMusic(), 0.2f);
    // The voice goes without a Stop, so the system has to notice the loss by itself before it
    // returns to the default snapshot.
    voice.GetObject().DestroyNow();
    RunFrame();
    RunFrame();
    EXPECT_FLOAT_EQ(GetMusic(), 1);
}

TEST_F(AudioSystemTest, SavesWhatThePlayerHasSetAsAPartOfItsRange)
{
    const auto parameter = Engine::AssetStore::Current().Load<AudioMixerExposedParameter>("music");
    Counter changed(parameter->ValueChanged);
    parameter->SetNormalizedValue(0.25f);
    parameter->SetAbsoluteValue(0.7505f);
    EXPECT_EQ(changed, 1) << "the second change is too small to matter";

    SerializationState saved;
    // The same Sync writes or reads, depending on the state it is given.
    static_cast<ISynchronizable&>(GetSystem()).Sync(saved);
    // 7 is cut to the top of the range, 1.5. This also moves the value away from 0.75, so that the
    // check after loading proves something.
    parameter->SetNormalizedValue(7);
    EXPECT_FLOAT_EQ(GetMusic(), 1.5f);
    DeserializationState loaded(saved.GetRoot());
    static_cast<ISynchronizable&>(GetSystem()).Sync(loaded);
    EXPECT_FLOAT_EQ(GetMusic(), 0.75f);
}

}
