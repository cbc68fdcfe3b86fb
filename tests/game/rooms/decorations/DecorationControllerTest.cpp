/*
 * Checks decorations where they matter outside the choosing itself: a bow that the pet wears
 * beside the board in levels, and a bed that is hidden when home is loaded. One test carries a
 * look from home into a level, the other changes the room's template and loads home again to see
 * that the loading screen goes.
 */
#include "game/rooms/decorations/DecorationController.h"

#include "core/app/screens/LoadingPresenter.h"
#include "game/blocks/VariablePresenters.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class DecorationControllerTest : public GameTest {
protected:
    /// That the pet beside the board wears; empty for none.
    std::string GetLookAtBoard()
    {
        std::string look;
        // Joins the names of all the visible looks, so two at once would read "Look1Look2" and
        // fail the comparison.
        for (const auto& root : World->FindSceneByPath("scenes/match3")->GetRoots())
            for (const auto& bow : root->GetAllInChildren<ChoiceVariablePresenter>())
                for (const auto& child : bow->GetObject().GetChildren())
                    if (child->IsActive())
                        look += child->GetName();
        return look;
    }
};

TEST_F(DecorationControllerTest, ThePetWearsItsBowInLevelsToo)
{
    OpenLevel();
    EXPECT_EQ(GetLookAtBoard(), "");
    GoHome();
    const auto bow = Find<PetManager>("scenes/home")->GetCurrentPet()->GetDecorationControllers().front();
    bow->SelectSkin(1);
    // Only a committed look goes along into the level. The one selected afterwards is left behind.
    bow->CommitSkin();
    bow->SelectSkin(2); // which is only tried on
    OpenLevel();
    EXPECT_EQ(GetLookAtBoard(), "Look1");
}

TEST_F(DecorationControllerTest, OneThatIsNotToBeSeenYetDoesNotKeepThePlayerFromComingHome)
{
    const auto room = Engine::AssetStore::Current().Load<Engine::Template>("rooms/living-room/room");
    // Changed in the template, before the scene is loaded, so the room is made with the bed
    // already hidden.
    room->GetRoot().FindChild("Bed")->SetActive(false);
    auto& project = Core::ProjectContext::GetInstance().GetContainer();
    project.Resolve<Core::LoadingSystem>()->LoadSceneSingle("scenes/home", Core::LoadingScreenType::Location);
    Run(Seconds(5));
    // A loading screen that waited for the hidden bed would still be up after five seconds.
    EXPECT_FALSE(project.Resolve<Core::LoadingPresenter>()->IsScreenUp());
}

}
