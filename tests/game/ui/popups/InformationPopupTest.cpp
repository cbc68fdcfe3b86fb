/*
 * Checks which texts the information popup shows and which buttons close it. Two tests open it
 * directly with their own arguments, the third reaches it through a button in the settings.
 */
#include "game/ui/popups/InformationPopup.h"

#include "engine/graphics/TextLabel.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class InformationPopupTest : public GameTest {
protected:
    InformationPopupTest() { CloseWishes(); }

    static Core::Resolved<Core::PopupSystem> FindPopups() { return Find<Core::PopupSystem>("scenes/home"); }
    std::string GetText(const char* path)
    {
        const auto& popup = World->FindSceneByPath("popups/information")->GetRoots().back();
        return popup->FindChild(path)->Get<Engine::TextLabel>()->GetText();
    }
};

TEST_F(InformationPopupTest, FinishedTextsComeBeforeKeys)
{
    const auto args = std::make_shared<InformationPopup::Args>();
    // The title has only a key, which is looked up and gives "Settings". The message has a key and
    // a finished text, and the finished text must win.
    args->TitleKey = "popups.settings.title";
    args->MessageKey = "popups.settings.music";
    args->LocalizedMessage = "Hello!";
    Open("information", args);
    EXPECT_EQ(GetText("Panel/Ribbon/Title"), "Settings");
    EXPECT_EQ(GetText("Panel/Content/Message"), "Hello!");
    Tap("popups/information", "Panel/Content/Understood");
    EXPECT_FALSE(FindPopups()->HasShowingPopup());
}

TEST_F(InformationPopupTest, AConstrainedOneStays)
{
    const auto args = std::make_shared<InformationPopup::Args>();
    // With this flag neither the close button nor the confirming one may hide the popup.
    args->IsConstrained = true;
    Open("information", args);
    Tap("popups/information", "Panel/Close");
    Tap("popups/information", "Panel/Content/Understood");
    EXPECT_TRUE(FindPopups()->HasShowingPopup());
}

TEST_F(InformationPopupTest, ShowsTheLegalPages)
{
    Tap("scenes/home", "Screen/Settings");
    Tap("popups/settings", "Panel/Content/Pages/Privacy");
    // The ribbon's title tells which page the settings asked for.
    EXPECT_EQ(GetText("Panel/Ribbon/Title"), "Privacy");
}

}
