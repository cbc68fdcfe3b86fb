#include "engine/models/ModelRenderer.h"
#include "game/progression/quests/QuestManager.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class FirstBathTest : public GameTest {
protected:
    float GetDirtInPopup(const char* popup = "popups/exit")
    {
        const auto scene = Engine::AssetStore::Current().Load<Core::SceneReference>(popup);
        const auto popups = Find<Core::PopupSystem>("scenes/home");
        popups->Show(scene);
        Run(Seconds(1));
        const float dirt =
            popups->GetPopup(scene)->GetObject().GetInChildren<Engine::ModelRenderer>()->Values.Get("_DirtFactor");
        CloseWishes();
        return dirt;
    }
};

TEST_F(FirstBathTest, PopupsShowTheMudUntilItIsWashedOff)
{
    Run(Seconds(3));
    CloseWishes();
    EXPECT_GT(GetDirtInPopup(), 0.5f);
    EXPECT_EQ(GetDirtInPopup("popups/pet-name"), 0) << "out of the bath, it is asked for its name";
    const auto wish = Engine::AssetStore::Current().Load<QuestAsset>("progression/new-friend/arrival/wash");
    Find<QuestManager>("scenes/home")->GetQuest(wish)->SetState(Quest::QuestState::Completed);
    EXPECT_EQ(GetDirtInPopup(), 0);
}

}
