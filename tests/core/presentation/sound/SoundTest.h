/*
 * Base for tests of sounds: it sets up an audio system and the player "Radio", and builds sounds
 * from pieces of JSON. LoadSound gives the sources to play, GetPlaying names the source the player
 * was given, and GetHeard is the source on "Radio" itself, where volume and time are read.
 */
#pragma once

#include "core/presentation/sound/AudioSystem.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

/// A player "Radio" and sounds of one second to play on it.
class SoundTest : public InjectedSceneTest {
protected:
    explicit SoundTest(const std::string& systemFields = "")
    {
        Provide<AudioSystem>();
        SceneTest::Load(R"({ "name": "System", "components": [ { "type": "AudioSystem")" + systemFields + " } ] }");
        Load(
            R"({ "name": "Radio", "components": [ { "type": "AudioSystemPlayer" }, { "type": "AudioSourceProviderController" } ] })");
    }

    Engine::AudioSource& LoadSound(
        const std::string& name, const std::string& effect = "", const std::string& fields = "")
    {
        // The pieces are pasted in as they are, so both must begin with a comma: fields continue
        // the AudioSource, effect adds whole components after it.
        auto& sound = *Load(R"({ "name": ")" + name + R"(", "components": [ { "type": "SingleAudioSourceProvider" },
            { "type": "AudioSource")" +
            fields + " }" + effect + " ] }")
                           .Get<Engine::AudioSource>();
        // Rate samples of value zero: one second of silence.
        sound.SetClip(std::make_shared<Engine::Sound>(std::vector<Engine::Sound::Sample>(Engine::Sound::Rate)));
        return sound;
    }

    AudioSystemPlayer& GetPlayer() { return Get<AudioSystemPlayer>("Radio"); }
    /// What is really heard.
    Engine::AudioSource& GetHeard() { return Get<Engine::AudioSource>("Radio"); }
    std::string GetPlaying()
    {
        return GetPlayer().IsPlaying() ? GetPlayer().GetAudioSource()->GetObject().GetName() : "nothing";
    }

    static constexpr const char* FadeOut = R"(, { "type": "FadeOutEffect", "_duration": 0.4 })";
};

}
