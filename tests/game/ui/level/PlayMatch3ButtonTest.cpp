#include "game/ui/level/PlayMatch3Button.h"

#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/ui/Button.h"
#include "game/ui/level/ProductPackOfferPopup.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class PlayMatch3ButtonTest : public GameTest {
protected:
    static bool IsOpen(const char* popup)
    {
        return Find<Core::PopupSystem>("scenes/home")
            ->IsShowingPopup(Engine::AssetStore::Current().Load<Core::SceneReference>(popup));
    }
};

TEST_F(PlayMatch3ButtonTest, WhoBuysTheMissingLivesPlaysOn)
{
    Run(Seconds(3));
    CloseWishes();
    const auto lives = Find<Core::CountedItemInstanceContainer>("scenes/home")
                           ->GetInstance(Engine::AssetStore::Current().Load<Core::CountedItem>("items/Lives"));
    lives->TrySpend(lives->GetCount());
    const auto button = World->Find<PlayMatch3Button>()->GetObject().Get<Engine::Button>();
    button->Clicked.Raise();
    Run(Seconds(1));
    ASSERT_TRUE(IsOpen("popups/no-lives"));
    CloseWishes();
    EXPECT_FALSE(IsOpen("popups/briefing")) << "nothing bought";

    button->Clicked.Raise();
    Run(Seconds(1));
    dynamic_cast<ProductPackOfferPopup&>(*Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup()).Buy();
    Run(Seconds(2));
    EXPECT_EQ(lives->GetCount(), 5);
    EXPECT_TRUE(IsOpen("popups/briefing"));
}

}
