/*
 * Plays one-second sounds on the player of "Radio", runs simulated time and checks which source it
 * reports and what is really heard. The moments of the checks follow from two lengths: a clip
 * lasts 1 second and FadeOut takes 0.4. EnterRoom reaches the player through the provider
 * controller, and the last test reaches one through a click.
 */
#include "core/presentation/sound/AudioSourceProvider.h"
#include "core/presentation/sound/AudioSourceProviderController.h"
#include "core/presentation/sound/SoundTest.h"
#include "engine/graphics/Display.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Button.h"

namespace Morvane::Core {

class AudioSystemPlayerTest : public SoundTest {
protected:
    /// As a scene does when it appears.
    void EnterRoom(const std::string& sound)
    {
        auto& music = Get<AudioSourceProviderController>("Radio");
        music.SetProvider(Get<AudioSourceProvider>(sound));
        music.PlayNext();
    }
};

TEST_F(AudioSystemPlayerTest, PlaysASoundOnceAndTellsItsEnd)
{
    auto& bell = LoadSound("Bell");
    Counter stopped(GetPlayer().Stopped);
    GetPlayer().Play(bell);
    Run(Seconds(0.5f));
    GetPlayer().Play(bell);
    EXPECT_NEAR(GetHeard().GetTime(), 0.5f, 0.02f) << "it goes on";
    // 0.5 + 0.6 = 1.1 seconds, just past the end of the clip. Had the second Play begun it afresh,
    // 0.4 seconds would still be left.
    Run(Seconds(0.6f));
    EXPECT_EQ(GetPlaying(), "nothing");
    EXPECT_EQ(stopped, 1);
}

TEST_F(AudioSystemPlayerTest, TheNextSoundWaitsUntilTheLastOneHasFaded)
{
    auto& song = LoadSound(
        "Song", FadeOut + std::string(R"(, { "type": "FadeInEffect", "_duration": 0.1 })"), R"(, "_loop": true)");
    GetPlayer().Play(song);
    Run(Seconds(0.5f));
    EXPECT_EQ(GetHeard().GetVolume(), 1);
    GetPlayer().Play(LoadSound("Bell"));
    // Halfway through the fade of 0.4, hence a volume near 0.5. Only the song loops, so IsLooping
    // tells which of the two is heard.
    Run(Seconds(0.2f));
    EXPECT_TRUE(GetHeard().IsLooping());
    EXPECT_NEAR(GetHeard().GetVolume(), 0.5f, 0.1f);
    Run(Seconds(0.25f));
    EXPECT_FALSE(GetHeard().IsLooping());
    EXPECT_EQ(GetPlaying(), "Bell");
    EXPECT_EQ(GetHeard().GetVolume(), 1);
}

TEST_F(AudioSystemPlayerTest, ASoundThatEndsBeforeItHasFadedHoldsNothingUp)
{
    int told = 0;
    GetPlayer().Play(LoadSound("Song", FadeOut));
    Run(Seconds(0.8f));
    // The fade would last until 1.2, but the clip ends at 1.0. At 1.1 both callbacks must have
    // run, that of the repeated Stop too.
    GetPlayer().Stop([&told] { ++told; });
    GetPlayer().Stop([&told] { ++told; });
    EXPECT_EQ(told, 0);
    Run(Seconds(0.3f));
    EXPECT_EQ(told, 2);
}

TEST_F(AudioSystemPlayerTest, DelayedSoundsComeInTheOrderOfTheirCalls)
{
    auto& first = LoadSound("First");
    auto& second = LoadSound("Second");
    GetPlayer().Play(first, 0.6f);
    GetPlayer().Play(second, 0.3f);
    // The delay of Second is over at 0.3, yet First is reported at 0.4. At 0.7, past the 0.6 of
    // First, it is the turn of Second.
    Run(Seconds(0.4f));
    EXPECT_EQ(GetPlaying(), "First");
    Run(Seconds(0.3f));
    EXPECT_EQ(GetPlaying(), "Second");
}

TEST_F(AudioSystemPlayerTest, APlayerOfASingleSoundGoesWithIt)
{
    // A Ref turns false once its object is gone, so it may still be asked after the player has
    // destroyed itself.
    Engine::Ref radio = GetPlayer();
    radio->SetDestroyOnStop(true);
    radio->Play(LoadSound("Bell"));
    radio->Stop();
    EXPECT_TRUE(radio) << "stopped by somebody who may need it again";
    radio->Play(LoadSound("Gong"));
    Run(Seconds(1.1f));
    EXPECT_FALSE(radio);
}

TEST_F(AudioSystemPlayerTest, MusicFollowsThePlayerFromRoomToRoom)
{
    LoadSound("Home", FadeOut, R"(, "_loop": true)");
    LoadSound("Level", FadeOut);
    EnterRoom("Home");
    Run(Seconds(0.5f));
    EnterRoom("Level");
    Run(Seconds(0.2f));
    EnterRoom("Home"); // before the music of the level could begin
    Run(Seconds(0.5f));
    EXPECT_EQ(GetPlaying(), "Home");

    EnterRoom("Level");
    // 0.4 of fading and 1 of the clip make 1.4. Level does not loop, so at 1.6 it plays only if it
    // was started again.
    Run(Seconds(1.6f));
    EXPECT_EQ(GetPlaying(), "Level") << "again, after its own end";
    Get<AudioSourceProviderController>("Radio").Stop();
    Run(Seconds(0.5f));
    EXPECT_EQ(GetPlaying(), "nothing");
}

TEST_F(AudioSystemPlayerTest, AButtonWithASoundCanStillBePressed)
{
    Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ], "children": [
        { "name": "Bell", "components": [ { "type": "RectTransform", "size": [100, 100] }, { "type": "Image" }, { "type": "AudioSource" },
            { "type": "AudioSystemPlayer", "_source": "@" }, { "type": "OnClickSoundPlayer", "_soundPlayer": "@" }, { "type": "Button" } ] } ] })");
    // The source on the button has no clip of its own and takes that of a second Bell, which
    // stands outside Screen.
    Get<Engine::AudioSource>("Screen/Bell").SetClip(LoadSound("Bell").GetClip());
    const Counter clicks(Get<Engine::Button>("Screen/Bell").Clicked);
    RunFrame();
    const auto middle = Engine::Vector2(Engine::Display::GetSize()) / 2;
    World->GetSystem<Engine::Pointers>().Press(0, middle);
    World->GetSystem<Engine::Pointers>().Release(0, middle);
    RunFrame();
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(Get<AudioSystemPlayer>("Screen/Bell").IsPlaying());
}

}
