/*
 * Plays through the settings popup: switches, language and leaving the game. Each test opens it
 * from home by tapping, then reads the result from the services in the home scene or from the
 * labels on screen. Two tests also start the game again, to see that a choice was kept.
 */
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/graphics/TextLabel.h"
#include "game/services/haptics/DesktopHaptics.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "game/services/settings/UserSettings.h"
#include "support/GameTest.h"

#include <SDL.h>

namespace Morvane::Game {

/// The game at home, played with a finger.
class SettingsPopupTest : public GameTest {
protected:
    SettingsPopupTest() { CloseWishes(); }

    template <class T>
    static Core::Resolved<T> Find()
    {
        // The base class has to be named, because this template hides the inherited one that takes
        // a scene.
        return GameTest::Find<T>("scenes/home");
    }
    void Open() { Tap("scenes/home", "Screen/Settings"); }
    std::string GetText(const char* scene, const char* path)
    {
        return World->FindSceneByPath(scene)->GetRoots().back()->FindChild(path)->Get<Engine::TextLabel>()->GetText();
    }
};

TEST_F(SettingsPopupTest, WhatThePlayerSwitchesStaysAsItIs)
{
    Open();
    ASSERT_TRUE(Find<Core::PopupSystem>()->GetCurrentPopup()) << "opened from home";
    Tap("popups/settings", "Panel/Content/Music");
    Tap("popups/settings", "Panel/Content/Reminders");
    // One tap flips each switch: music was on and goes off, reminders were not enabled and now
    // are. The sound effects, which were not tapped, stay on.
    EXPECT_EQ(Find<UserSettings>()->IsMusicActive(), ToggleOption::Off);
    EXPECT_EQ(Find<UserSettings>()->IsSfxActive(), ToggleOption::On);
    EXPECT_EQ(Find<ILocalNotificationsSystem>()->GetLocalNotificationState(), LocalNotificationsState::Enabled);
    Tap("popups/settings", "Panel/Close");
    EXPECT_FALSE(Find<Core::PopupSystem>()->HasShowingPopup());

    StartAgain();
    CloseWishes();
    EXPECT_EQ(Find<UserSettings>()->IsMusicActive(), ToggleOption::Off);
    Open();
    // The second tap has to flip the kept values. A switch that came back in its first position
    // would set music to off once more instead of on.
    Tap("popups/settings", "Panel/Content/Music");
    Tap("popups/settings", "Panel/Content/Reminders");
    EXPECT_EQ(Find<UserSettings>()->IsMusicActive(), ToggleOption::On) << "the switch knew that it was off";
    EXPECT_EQ(Find<ILocalNotificationsSystem>()->GetLocalNotificationState(), LocalNotificationsState::Disabled);
}

TEST_F(SettingsPopupTest, VibrationIsOfferedToWhoCanFeelIt)
{
    Open();
    Tap("popups/settings", "Panel/Content/Vibration");
    // While nothing follows the haptics the tap has no effect, and the setting stays on.
    EXPECT_EQ(Find<UserSettings>()->IsHapticActive(), ToggleOption::On) << "not there";
    Tap("popups/settings", "Panel/Close");

    // With a follower there is something to feel. The popup is opened anew afterwards, and now the
    // same tap switches vibration off.
    dynamic_cast<DesktopHaptics&>(*Find<IHaptics>()).Follow([](const auto&) { });
    Open();
    Tap("popups/settings", "Panel/Content/Vibration");
    EXPECT_EQ(Find<UserSettings>()->IsHapticActive(), ToggleOption::Off);
}

TEST_F(SettingsPopupTest, TheGameSpeaksTheChosenLanguage)
{
    Open();
    Tap("popups/settings", "Panel/Content/Language/Change");
    Tap("popups/languages", "Panel/Content/de");
    // Popups that are already open are translated too: first the list of languages itself, then
    // the settings behind it.
    EXPECT_EQ(GetText("popups/languages", "Panel/Ribbon/Title"), "Sprache");
    Tap("popups/languages", "Panel/Close");
    EXPECT_EQ(GetText("popups/settings", "Panel/Content/Language/Change/Text"), "Deutsch");
    EXPECT_EQ(GetText("popups/settings", "Panel/Ribbon/Title"), "Einstellungen");

    StartAgain();
    EXPECT_EQ(Find<Core::LocalizationSystem>()->GetCultureCode(), "de");
}

TEST_F(SettingsPopupTest, LeavingTheGameWantsAnAnswer)
{
    // The quit request is looked for in SDL's event queue, so the events subsystem has to run; the
    // call at the end gives it back.
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    Open();
    Tap("popups/settings", "Panel/Content/More/Exit");
    Tap("popups/exit", "Panel/Content/Stay");
    EXPECT_FALSE(SDL_HasEvent(SDL_QUIT));
    // Staying leads back to the settings, so Exit can be tapped again without opening them.
    Tap("popups/settings", "Panel/Content/More/Exit");
    Tap("popups/exit", "Panel/Content/Leave");
    // SDL_HasEvent only looks at the queue and takes nothing out of it.
    EXPECT_TRUE(SDL_HasEvent(SDL_QUIT));
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

}
