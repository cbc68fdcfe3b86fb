#include "engine/models/ModelRenderer.h"
#include "game/progression/quests/QuestManager.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class FirstBathTest : public GameTest {
protected:
    float GetDirtInPopup()
    {
        const auto scene = Engine::AssetStore::Current().Load<Core::SceneReference>("popups/exit");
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
    const auto wish = Engine::AssetStore::Current().Load<QuestAsset>("progression/new-friend/arrival/wash");
    Find<QuestManager>("scenes/home")->GetQuest(wish)->SetState(Quest::QuestState::Completed);
    EXPECT_EQ(GetDirtInPopup(), 0);
}

}
