/*
 * Tests haptics in a small scene instead of the whole game. HapticSystem and DesktopHaptics sit on
 * one object, and a follower notes the Deep strength of each effect that arrives at the desktop
 * side. The tests ask for effects directly, through a particle system or through a pattern, and
 * then read the list of strengths, in which a stop appears as 0.
 */
#include "game/services/haptics/HapticSystem.h"

#include "game/blocks/PatternHapticComponentActivator.h"
#include "game/services/haptics/DesktopHaptics.h"
#include "game/services/settings/UserSettings.h"
#include "support/InjectedSceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Game {

/// A player who holds something that trembles.
class HapticSystemTest : public InjectedSceneTest {
protected:
    HapticSystemTest()
    {
        LoadAsset("heavy", R"({ "type": "HapticType", "_type": "HeavyImpact" })");
        LoadAsset("none", R"({ "type": "HapticType", "_type": "None" })");
        Settings = Engine::SceneObject::Create("Settings").Add<UserSettings>();
        // Bind and Provide come before Load, Resolve after it: the system and the desktop haptics
        // are components of the loaded scene and do not exist earlier.
        Container.Bind(Settings);
        Provide<IHaptics, HapticSystem>();
        Load(R"({ "components": [ { "type": "DesktopHaptics" }, { "type": "HapticSystem" } ] })");
        System = Container.Resolve<HapticSystem>();
        dynamic_cast<DesktopHaptics&>(*Container.Resolve<IHaptics>())
            .Follow([this](const DesktopHaptics::Effect& effect) { Strengths.push_back(effect.Deep); });
    }

    void Call(const std::string& type)
    {
        System->CallHaptic(Engine::AssetStore::Current().Load<Match3::HapticType>(type));
    }

    Engine::Ref<UserSettings> Settings;
    Engine::Ref<HapticSystem> System;
    std::vector<float> Strengths;
};

TEST_F(HapticSystemTest, TheSwitchHoldsForTheNextEffect)
{
    // Neither the type None nor an empty reference may arrive as an effect.
    Call("none");
    System->CallHaptic({});
    EXPECT_TRUE(Strengths.empty());
    Call("heavy");
    EXPECT_EQ(Strengths.size(), 1);

    Settings->ToggleHaptic(ToggleOption::Off);
    Call("heavy");
    EXPECT_EQ(Strengths.size(), 1);
    System->StopAllHaptics();
    EXPECT_EQ(Strengths.back(), 0) << "what goes on can always be stopped";
}

TEST_F(HapticSystemTest, AnEffectThatIsGoneBeforeItBeginsIsNotFelt)
{
    // The burst is due one second after waking. Switched off at 0.9 seconds, it does not come;
    // switched on again, 1.1 seconds cover the whole delay and bring exactly one effect.
    auto& effect = Load(R"({ "components": [ { "type": "ParticleSystem", "playOnWake": true, "delay": 1, "burst": 1 },
                { "type": "ParticleHaptic", "_hapticType": "heavy" } ] })");
    Run(Seconds(0.9f));
    effect.SetActive(false);
    Run(Seconds(1));
    EXPECT_TRUE(Strengths.empty());
    effect.SetActive(true);
    Run(Seconds(1.1f));
    EXPECT_EQ(Strengths.size(), 1u);
}

TEST_F(HapticSystemTest, APatternIsPlayedBeatByBeatUntilItIsStopped)
{
    // The beats are listed at 0.5, 0 and 1 seconds, so they have to be played by their Time and
    // not by their place in the list. A beat without HapticIntensity has strength 1.
    auto& tool =
        *Load(R"({ "components": [ { "type": "PatternHapticComponentActivator", "_hapticPattern": "{ \"Pattern\": [)"
              R"({ \"Event\": { \"Time\": 0.5, \"EventParameters\": [)"
              R"({ \"ParameterID\": \"HapticIntensity\", \"ParameterValue\": 0.5 } ] } },)"
              R"({ \"Event\": { \"Time\": 0, \"EventDuration\": 0.2, \"EventParameters\": [] } },)"
              R"({ \"Event\": { \"Time\": 1, \"EventParameters\": [] } } ] }" } ] })")
             .Get<PatternHapticComponentActivator>();
    // The beat at 0 is felt within the call itself, before any frame has run.
    tool.CallHaptic();
    EXPECT_THAT(Strengths, testing::ElementsAre(1));
    Run(Seconds(0.6f));
    EXPECT_THAT(Strengths, testing::ElementsAre(1, 0.5f));
    // Stopped at 0.6 seconds, the pattern still owes the beat at 1. The stop adds its 0, and the
    // second that follows must add nothing.
    tool.StopAllHaptics();
    Run(Seconds(1));
    EXPECT_THAT(Strengths, testing::ElementsAre(1, 0.5f, 0));
}

}
