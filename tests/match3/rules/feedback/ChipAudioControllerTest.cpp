/*
 * Checks how long a chip's sound lives compared with the view that started it. The fixture loads a
 * view whose player sits on a child object, and the tests name animation events to start a sound.
 * A short sound must play to its end without the view, a loop must not, and a view that returns
 * must have its player again.
 */
#include "match3/rules/feedback/ChipAudioController.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "core/presentation/sound/SoundTest.h"
#include "engine/content/Template.h"
#include "match3/presentation/ChipAnimatorController.h"

namespace Morvane::Match3 {

class ChipAudioControllerTest : public Core::SoundTest {
protected:
    // Loads from the bottom up: sound templates, then the settings that name them, then the view
    // that uses the settings.
    ChipAudioControllerTest()
    {
        LoadTemplate("pop", "");
        LoadTemplate("hum", R"(, "_loop": true)");
        LoadAsset(
            "usual", R"({ "type": "ChipAudioSettings", "_audioEvents": [ [ "Hit", "pop" ], [ "Glow", "hum" ] ] })");
        // "Hit" has no sound here, so "pop" can only come from the fallback. "Glow" is found only
        // there as well.
        LoadAsset("special",
            R"({ "type": "ChipAudioSettings", "_audioEvents": [ [ "Hit", null ] ], "_fallbackSettings": "usual" })");
        Load(R"({ "name": "View", "components": [ { "type": "ChipAnimatorController" },
            { "type": "ChipAudioController", "_player": "@View/Sound", "_settings": "special" } ],
            "children": [ { "name": "Sound", "components": [ { "type": "AudioSystemPlayer" } ] } ] })");
        _player = Get<Core::AudioSystemPlayer>("View/Sound");
    }

    void ReachEvent(const std::string& name) { Get<ChipAnimatorController>("View").OnAnimationEventOccurred(name); }

    Engine::Ref<Core::AudioSystemPlayer> _player;

private:
    void LoadTemplate(const std::string& name, const std::string& fields)
    {
        const auto& loaded = LoadAsset<Engine::Template>(name,
            R"({ "type": "Template", "object": { "components": [
            { "type": "AudioSource")" +
                fields + R"( }, { "type": "SingleAudioSourceProvider" } ] } })");
        // As many samples as the rate has per second: one second of sound. It still plays after
        // 0.5 seconds and is over after 1.1.
        loaded.GetRoot().Get<Engine::AudioSource>()->SetClip(
            std::make_shared<Engine::Sound>(std::vector<Engine::Sound::Sample>(Engine::Sound::Rate)));
    }
};

TEST_F(ChipAudioControllerTest, AShortSoundOutlivesTheView)
{
    ReachEvent("Unheard");
    EXPECT_FALSE(_player->IsPlaying());
    ReachEvent("Hit");
    Instantiator.DisposeGameObject(GetObject("View"));
    Run(Seconds(0.5f));
    ASSERT_TRUE(_player);
    EXPECT_TRUE(_player->IsPlaying());
    Run(Seconds(0.6f));
    EXPECT_FALSE(_player);
}

TEST_F(ChipAudioControllerTest, ALoopEndsWithTheView)
{
    ReachEvent("Glow");
    EXPECT_TRUE(_player->IsPlaying());
    GetObject("View").Destroy();
    RunFrame();
    EXPECT_FALSE(_player);
}

TEST_F(ChipAudioControllerTest, AViewThatComesBackTakesItsPlayerBack)
{
    ReachEvent("Hit");
    GetObject("View").SetActive(false);
    GetObject("View").SetActive(true);
    Run(Seconds(1.1f));
    ASSERT_TRUE(_player);
    EXPECT_EQ(_player->GetObject().GetParent(), &GetObject("View"));
}

}
