/*
 * Clicks the play button with no lives left, once leaving the offer of lives without buying and
 * once buying. The briefing has to follow by itself after the purchase, without another click.
 */
#include "game/ui/level/PlayMatch3Button.h"

#include "engine/SceneObject.h"
#include "engine/ui/Button.h"
#include "game/ui/level/ProductPackOfferPopup.h"
#include "support/GameTest.h"

namespace Morvane::Game {

using PlayMatch3ButtonTest = GameTest;

TEST_F(PlayMatch3ButtonTest, WhoBuysTheMissingLivesPlaysOn)
{
    Run(Seconds(3));
    CloseWishes();
    auto& lives = GetItem("Lives");
    // Without this the button would lead straight to the briefing.
    lives.TrySpend(lives.GetCount());
    const auto button = World->Find<PlayMatch3Button>()->GetObject().Get<Engine::Button>();
    button->Clicked.Raise();
    Run(Seconds(1));
    ASSERT_TRUE(IsOpen("no-lives"));
    CloseWishes();
    EXPECT_FALSE(IsOpen("briefing")) << "nothing bought";

    button->Clicked.Raise();
    Run(Seconds(1));
    dynamic_cast<ProductPackOfferPopup&>(*Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup()).Buy();
    Run(Seconds(2));
    // The account was empty, so these five lives come from the purchase.
    EXPECT_EQ(lives.GetCount(), 5);
    EXPECT_TRUE(IsOpen("briefing"));
}

}
