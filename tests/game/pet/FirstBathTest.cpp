#include "engine/models/ModelRenderer.h"
#include "game/progression/quests/QuestManager.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class FirstBathTest : public GameTest {
protected:
    float GetDirtInPopup(const char* popup = "exit")
    {
        const float dirt = Open(popup).GetObject().GetInChildren<Engine::ModelRenderer>()->Values.Get("_DirtFactor");
        CloseWishes();
        return dirt;
    }
};

TEST_F(FirstBathTest, PopupsShowTheMudUntilItIsWashedOff)
{
    Run(Seconds(3));
    CloseWishes();
    EXPECT_GT(GetDirtInPopup(), 0.5f);
    EXPECT_EQ(GetDirtInPopup("pet-name"), 0) << "out of the bath, it is asked for its name";
    const auto wish = Engine::AssetStore::Current().Load<QuestAsset>("progression/new-friend/arrival/wash");
    Find<QuestManager>("scenes/home")->GetQuest(wish)->SetState(Quest::QuestState::Completed);
    EXPECT_EQ(GetDirtInPopup(), 0);
}

}
