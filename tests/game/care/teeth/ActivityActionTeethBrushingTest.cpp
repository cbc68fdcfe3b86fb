/*
 * Brushes the pet's teeth and checks how the dirt goes, where the brush rests and how the aching
 * tooth answers. The fixture waits three seconds and presses on the brush, so BrushOver can drag
 * at once. A spot that is done is destroyed, which a test sees by its empty ref.
 */
#include "engine/animation/Animator.h"
#include "game/care/teeth/ToothbrushController.h"
#include "game/services/haptics/DesktopHaptics.h"
#include "support/CareGameTest.h"
#include "support/Fields.h"

namespace Morvane::Game {

class ActivityActionTeethBrushingTest : public CareGameTest {
protected:
    ActivityActionTeethBrushingTest()
    {
        Play("progression/activities/teeth");
        Run(Seconds(3));
        Brush = FindTool<ToothbrushController>();
        Press(Brush->GetUiTransformTarget().GetPosition().Flat());
    }

    /// Rubs on one spot of the teeth.
    void BrushOver(Engine::Ref<Engine::SceneObject> tooth, float seconds)
    {
        // The bristles lie to the left of the finger and a little below, so the offset is
        // subtracted: for a tooth at (0, 0) the finger goes to (1.35, 0.35).
        constexpr Engine::Vector2 BristlesFromFinger { -1.35f, -0.35f };
        const auto place = tooth->GetTransform().GetPosition().Flat() - BristlesFromFinger;
        for (float time = 0; time < seconds; time += 0.1f) {
            DragTo(place + Engine::Vector2 { 0.05f, 0 }, 0.05f);
            DragTo(place - Engine::Vector2 { 0.05f, 0 }, 0.05f);
        }
    }
    static auto FindDirt() { return Engine::World::Current().FindTagged("ToothDirt"); }

    Engine::Ref<ToothbrushController> Brush;
};

TEST_F(ActivityActionTeethBrushingTest, EachSpotTakesItsTime)
{
    SetField(*Brush, "_step", 0.01f); // the last spot is the end all the same
    const auto dirt = FindDirt();
    for (const auto& spot : dirt)
        BrushOver(spot, 0.2f);
    EXPECT_GT(FindDirt().size(), 4u) << "foam comes every half second only";
    EXPECT_TRUE(GetPet().GetObject().Get<Engine::Animator>()->IsInState("Dental_Open"));

    for (const auto& spot : dirt) {
        EXPECT_TRUE(IsIn("Teeth"));
        // The spot may have gone already, and BrushOver reads its transform, so an empty ref must
        // not reach it.
        if (spot)
            BrushOver(spot, 0.7f);
        EXPECT_FALSE(spot);
    }
    Run(Seconds(5));
    EXPECT_FALSE(IsIn("Teeth"));
    EXPECT_FALSE(Brush);
}

TEST_F(ActivityActionTeethBrushingTest, TheBrushLeavesTheTeethInSight)
{
    const auto place = Brush->GetUiTransformTarget().GetPosition();
    BrushOver(FindDirt().front(), 0.2f);
    Release();
    Run(Seconds(0.5f));
    EXPECT_NE(Brush->GetUiTransformTarget().GetPosition(), place) << "for the next stroke";
    Run(Seconds(2));
    EXPECT_LT((Brush->GetUiTransformTarget().GetPosition() - place).Length(), 0.001f);
}

TEST_F(ActivityActionTeethBrushingTest, TheToothThatHurtsIsFeltAndGetsNoFoam)
{
    // The callback holds its own share of the counter, which therefore lives as long as the
    // callback does, even beyond this test.
    const auto felt = std::make_shared<int>(0);
    dynamic_cast<DesktopHaptics&>(*Find<IHaptics>("scenes/home")).Follow([felt](const auto&) { ++*felt; });
    BrushOver(Engine::World::Current().FindTagged("SeekTooth").front(), 2);
    EXPECT_GT(*felt, 0);
    // Two seconds are far more than a spot of dirt needs, yet they must bring no progress here.
    EXPECT_EQ(Brush->GetProgress(), 0);
    EXPECT_TRUE(GetPet().GetObject().Get<Engine::Animator>()->IsInState("Dental_React"));
}

}
