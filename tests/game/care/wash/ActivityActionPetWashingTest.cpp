/*
 * Soaps and showers the pet and follows the foam, the hint and the fur's _DirtFactor and
 * _WetFactor. The fixture sets the dirt before it plays the bath and waits two seconds for the
 * sponge. A test then takes the sponge and drags it; the one for the shower goes through Soap
 * first, which covers the pet and lets go. FindFoam searches the activity anew on each call, so a
 * list fetched before a drag does not show the foam made by it.
 */
#include "game/care/TapToContinueRectTransformProvider.h"
#include "game/care/wash/AttachedBubbles.h"
#include "game/care/wash/ShowerController.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionPetWashingTest : public CareGameTest {
protected:
    ActivityActionPetWashingTest()
    {
        GetFur().Set("_DirtFactor", 0.68f);
        Play("progression/activities/bath");
        Run(Seconds(2));
    }

    std::vector<Engine::Ref<AttachedBubbles>> FindFoam() const
    {
        return Activity->GetObject().GetAllInChildren<AttachedBubbles>();
    }
    // Does not release, so the drags that follow move the sponge.
    void TakeSponge() { Press(FindTool<DraggedTool>()->GetTransform().GetPosition().Flat()); }
    /// Over the whole pet, from the feet to the ears.
    void Soap()
    {
        TakeSponge();
        // Makes twelve rows, from -4.5 to 3.2. Each stroke to the left ends 0.35 higher, halfway
        // to the next row, so that no wide gap is left between them.
        for (float height = -4.5f; height < 3.5f; height += 0.7f) {
            DragTo({ 2.2f, height }, 0.2f);
            DragTo({ -2.2f, height + 0.35f }, 0.5f);
        }
        Release();
        Run(Seconds(3));
    }
};

TEST_F(ActivityActionPetWashingTest, FoamKeepsItsDistanceAndSticksToTheFur)
{
    TakeSponge();
    DragTo({ 0, -2 }, 0.5f);
    const size_t count = FindFoam().size();
    ASSERT_GT(count, 0u);
    // Moves by 0.05 and back, over fur that is soaped already.
    DragTo({ 0.05f, -2.05f }, 0.2f);
    DragTo({ 0, -2 }, 0.2f);
    EXPECT_EQ(FindFoam().size(), count) << "there is foam already";

    const auto eye = GetPet().GetObject().FindChild("PointEyeLeft")->GetTransform().GetPosition();
    DragTo(eye.Flat(), 0.5f);
    // The finger was led right onto the eye, and still no foam may lie within 0.5 of it.
    for (const auto& foam : FindFoam())
        EXPECT_GT((foam->GetTransform().GetPosition() - eye).Length(), 0.5f) << "it would sting";

    DragTo({ 0, 2.6f }, 0.5f);
    // The last in the list is taken for the foam that the drag to the head has just made.
    const auto onHead = FindFoam().back();
    const auto place = onHead->GetTransform().GetPosition();
    DragTo({ -4, 2.6f }, 0.1f); // it looks after the finger
    Run(Seconds(1));
    EXPECT_GT((onHead->GetTransform().GetPosition() - place).Length(), 0.05f);
    // Having moved is not enough: the foam must lie within 0.01 of the place its own vertex has
    // now.
    EXPECT_NEAR((onHead->GetTransform().GetPosition() -
                    GetPet().GetBody().GetSkinnedMeshHelper().GetPlace(onHead->GetVertexIndex()).Position)
                    .Length(),
        0, 0.01f);
}

TEST_F(ActivityActionPetWashingTest, WhoGraspsTheSpongeWhileItComesSoapsOnlyWhereItHasBeen)
{
    // The fixture has waited until the sponge was there, so the bath is begun again to catch it on
    // its way.
    BreakOff();
    Play("progression/activities/bath");
    while (!FindTool<DraggedTool>())
        RunFrame();
    Run(Seconds(0.15f));
    TakeSponge();
    // Leads the finger past the pet while the sponge is still coming; neither this jump nor the
    // next may leave foam on the fur.
    DragTo({ 3.5f, -4.5f }, 0.1f);
    Run(Seconds(1));
    DragTo({ 4, -5 }, 0.1f);
    EXPECT_TRUE(FindFoam().empty());
}

TEST_F(ActivityActionPetWashingTest, TheSpongeStaysInReachBetweenTheCurtainsOfAFlatWindow)
{
    Engine::Display::SetWindowSize({ 2000, 400 });
    RunFrame();
    TakeSponge();
    // Pulls far beyond the edge. The sponge must stop where a pointer still meets it as the first
    // hit, or it could not be grasped again.
    DragTo({ 40, 0 }, 0.2f);
    const auto sponge = FindTool<DraggedTool>();
    const auto place = Engine::Camera::GetMain()->WorldToScreen(sponge->GetTransform().GetPosition()).Flat();
    const auto hits = World->GetSystem<Engine::Pointers>().HitTest(place);
    ASSERT_FALSE(hits.empty());
    EXPECT_EQ(hits.front()->GetInParents<DraggedTool>(), sponge);
}

TEST_F(ActivityActionPetWashingTest, WhoRubsInVainIsShownWhereNoFoamIs)
{
    TakeSponge();
    // Begins at y = -1, so the foot at y = -4.7 stays without foam.
    for (float height = -1.f; height < 3.5f; height += 0.7f) {
        DragTo({ 1.5f, height }, 0.2f);
        DragTo({ -1.5f, height + 0.35f }, 0.2f);
    }
    const Engine::Vector2 foot { -0.8f, -4.7f };
    // So great a distance lies far outside the view and means that no hint is shown yet.
    EXPECT_GT(GetDistanceOfHint({ foot }), 100) << "busy";
    // Rubs for 4.8 s between x = 0 and 0.2, where foam is already, so no stroke gets anywhere and
    // the hint has to come.
    for (int i = 0; i < 12; ++i)
        DragTo({ i % 2 * 0.2f, 2.5f }, 0.4f);
    EXPECT_LT(GetDistanceOfHint({ foot }), 4);
}

TEST_F(ActivityActionPetWashingTest, TheShowerRinsesOffFoamAndDirt)
{
    Soap();
    const auto shower = FindTool<ShowerController>();
    ASSERT_TRUE(shower);
    EXPECT_FLOAT_EQ(GetFur().Get("_DirtFactor"), 0.68f) << "foam alone does not clean";
    Run(Seconds(2));
    const size_t foam = FindFoam().size();
    EXPECT_GE(foam, 24u) << "nothing happens by itself";

    Press(shower->GetUiTransformTarget().GetPosition().Flat());
    DragTo({ 0, 3 }, 1);
    Run(Seconds(1));
    EXPECT_LT(FindFoam().size(), foam);
    EXPECT_GT(FindFoam().size(), 0u);
    // The finger stands at y = 3, lower than the head may go, so the head has to be held up.
    const auto* head = shower->GetObject().FindChild("Head");
    EXPECT_GE(head->GetTransform().GetPosition().Y, 4.6f) << "it stays above the pet";
    EXPECT_LT(GetFur().Get("_DirtFactor"), 0.5f);
    EXPECT_GT(GetFur().Get("_WetFactor"), 0.2f);

    DragTo({ -3.5f, 3 }, 1.5f);
    Run(Seconds(5));
    Release();
    // Both values must reach their ends exactly, not just come near them.
    EXPECT_EQ(GetFur().Get("_DirtFactor"), 0);
    EXPECT_EQ(GetFur().Get("_WetFactor"), 1);
    EXPECT_TRUE(IsIn("Dry"));
    EXPECT_TRUE(FindFoam().empty());
    // The helper gives foam its place on the skin and must be off again once there is none.
    EXPECT_FALSE(GetPet().GetBody().GetSkinnedMeshHelper().IsEnabled());
}

TEST_F(ActivityActionPetWashingTest, NothingIsLeftOfABathThatIsBrokenOff)
{
    TakeSponge();
    // Makes foam first, so that there is something to be left behind.
    DragTo({ 0, -2 }, 0.5f);
    BreakOff();
    EXPECT_FALSE(GetPet().GetBody().GetSkinnedMeshHelper().IsEnabled());
    const auto scene = GetPet().GetObject().GetScene();
    // Searches the roots of the pet's whole scene, because a provider could remain outside the
    // activity's own object.
    for (const auto& root : scene->GetRoots())
        EXPECT_FALSE(root->GetInChildren<TapToContinueRectTransformProvider>()) << root->GetName();
}

}
