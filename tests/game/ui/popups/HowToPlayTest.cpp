#include "engine/ui/CanvasGroup.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class HowToPlayTest : public GameTest { };

TEST_F(HowToPlayTest, ATapShowsEverythingAndTheNextLeadsBackToThePet)
{
    CloseWishes();
    Tap("scenes/home", "Screen/Settings");
    Tap("popups/settings", "Panel/Content/More/Help");
    const auto& popup = World->FindSceneByPath("popups/how-to-play")->GetRoots().back();
    const auto lastCard = popup->FindChild("Panel/Content/Care")->Get<Engine::CanvasGroup>();
    EXPECT_EQ(lastCard->GetAlpha(), 0) << "one step after another";

    Tap("popups/how-to-play", "Panel");
    EXPECT_EQ(lastCard->GetAlpha(), 1);
    EXPECT_TRUE(Find<Core::PopupSystem>("scenes/home")->HasShowingPopup());

    Tap("popups/how-to-play", "Panel");
    EXPECT_FALSE(Find<Core::PopupSystem>("scenes/home")->HasShowingPopup()) << "the settings are closed too";
}

TEST_F(HowToPlayTest, ThePictureOfCareFliesToItsButton)
{
    CloseWishes();
    const auto* screen = World->FindSceneByPath("scenes/home")->GetRoots().back()->FindChild("Screen");
    const size_t count = screen->GetChildren().size();
    const auto popups = Find<Core::PopupSystem>("scenes/home");
    popups->Show(Engine::AssetStore::Current().Load<Core::SceneReference>("popups/how-to-play"));
    Run(Seconds(1));
    popups->HideAll();
    Run(Seconds(0.5f));
    EXPECT_EQ(screen->GetChildren().size(), count + 1);
    Run(Seconds(1));
    EXPECT_EQ(screen->GetChildren().size(), count);
}

}
