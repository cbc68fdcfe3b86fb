/*
 * Plays the meal from the first cut to the last bite with taps, swipes and a held button. The
 * states follow one another, CutMeat, BlendMeat, CutCelery, then Blend, Bake and End, and a
 * gesture has its effect only in the state that waits for it, so the order of the helper calls
 * matters. Taps cut, a swipe sends on what has been cut, and the button then runs the blender.
 */
#include "game/care/food/PrepareFoodBlenderController.h"
#include "game/care/food/PrepareFoodIngredientController.h"
#include "game/care/food/PrepareFoodKnifeController.h"
#include "game/care/food/PrepareFoodMoldController.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class CookingTest : public CareGameTest {
protected:
    CookingTest()
    {
        Play("progression/activities/meal");
        Run(Seconds(2));
    }

    void Tap(float secondsAfterwards)
    {
        Press({ 0, 5 });
        Release();
        Run(Seconds(secondsAfterwards));
    }
    void Swipe(Engine::Vector2 from, Engine::Vector2 to)
    {
        Press(from);
        DragTo(to, 0.2f);
        Release();
        Run(Seconds(2));
    }
    // Learns the direction from the hint and swipes that way. For 180 frames it keeps the finger's
    // local position that is farthest from the origin; if that is (3, 0), the swipe goes from (-2,
    // -5) to (2, -5).
    void SwipeAsTheHandShows()
    {
        auto& place = GetObject("Main/Care/Hint");
        Engine::Ref<Engine::SceneObject> hint;
        Engine::Vector3 way;
        for (int frame = 0; frame < 180; ++frame) {
            RunFrame();
            if (place.GetChildren().empty())
                continue;
            auto* newest = place.GetChildren().back().get();
            if (hint != newest) { // the one before it has gone
                hint = newest;
                // A new hint may point another way, so what was measured on the old one is
                // dropped.
                way = {};
            }
            const auto finger = hint->FindChild("Place/Finger")->GetTransform().GetLocalPosition();
            if (finger.Length() > way.Length())
                way = finger;
        }
        const Engine::Vector2 from { -2, -5 };
        Swipe(from, from + way.Normalized().Flat() * 4);
    }
    void CutAndBlend()
    {
        for (int i = 0; i < 3; ++i)
            Tap(1.2f);
        Swipe({ -2, -5 }, { 2, -5 });
    }
};

TEST_F(CookingTest, AMealIsCutBlendedBakedAndEaten)
{
    Swipe({ -2, -5 }, { 2, -5 });
    EXPECT_TRUE(IsIn("CutMeat")) << "first it must be cut";
    // Two taps are enough here, as the press that began the swipe above has made the first of the
    // three cuts.
    Tap(1.2f);
    Tap(1.2f);
    Run(Seconds(1));
    Swipe({ 2, -5 }, { -2, -5 });
    EXPECT_TRUE(IsIn("BlendMeat")) << "that was the wrong way";
    SwipeAsTheHandShows();
    EXPECT_TRUE(IsIn("CutCelery"));
    CutAndBlend();
    ASSERT_TRUE(IsIn("Blend"));

    const auto blender = FindTool<PrepareFoodBlenderController>();
    Press(blender->GetButton().GetPosition().Flat());
    Run(Seconds(1));
    Release();
    Run(Seconds(3));
    EXPECT_TRUE(IsIn("Blend")) << "nothing is blended while the button is up";
    Press(blender->GetButton().GetPosition().Flat());
    Run(Seconds(2.5f));
    Release();
    Run(Seconds(1));
    ASSERT_TRUE(IsIn("Bake"));

    // Read before the container is moved, as the place it must return to and the origin of the
    // drags below.
    const auto stand = blender->GetContainer().GetPosition().Flat();
    Press(stand);
    DragTo(stand + Engine::Vector2 { 0, 1 }, 0.2f);
    Release();
    EXPECT_EQ(blender->GetContainer().GetPosition().Flat(), stand) << "it goes back when it is let go";
    Press(stand);
    DragTo(stand + Engine::Vector2 { 0, 3 }, 0.2f);
    DragTo(stand + Engine::Vector2 { -5, 3 }, 0.3f);
    DragTo(stand + Engine::Vector2 { -5, 1 }, 0.2f); // over the mould, from above
    Run(Seconds(5));
    Release();
    EXPECT_FALSE(blender);
    SwipeAsTheHandShows();
    Run(Seconds(7));
    EXPECT_TRUE(IsIn("End"));
}

TEST_F(CookingTest, WhoHoldsTheButtonBeforeTheKitchenHasComeBlendsAllTheSame)
{
    CutAndBlend();
    for (int i = 0; i < 3; ++i)
        Tap(1.2f);
    Press({ -2, -5 });
    DragTo({ 2, -5 }, 0.2f);
    Release();
    // Goes frame by frame to press as soon as Blend begins, without the pause that the other steps
    // leave.
    while (!IsIn("Blend"))
        RunFrame();
    Press(FindTool<PrepareFoodBlenderController>()->GetButton().GetPosition().Flat());
    // No second press follows, so the early one must count once the blender is ready.
    Run(Seconds(4));
    EXPECT_TRUE(IsIn("Bake"));
}

TEST_F(CookingTest, WhoPressesWhileItCutsGetsTheNextCutAtOnce)
{
    const auto knife = FindTool<PrepareFoodKnifeController>()->GetObject().Get<Engine::Animator>();
    Tap(0.05f);
    // Comes 0.05 s after the first tap, while the knife is still cutting.
    Tap(0.5f);
    EXPECT_TRUE(knife->IsInState("Shown")) << "two cuts are done, and it cuts nothing on its way to the third place";
}

TEST_F(CookingTest, WhoTurnsPagesInAPopupThrowsNothingIntoTheBlender)
{
    for (int i = 0; i < 3; ++i)
        Tap(1.2f);
    Open("how-to-play");
    // The meat is cut, so a swipe to the right would send it on if the popup were not open.
    Swipe({ -2, 0 }, { 2, 0 });
    EXPECT_TRUE(IsIn("BlendMeat"));
}

TEST_F(CookingTest, NothingStaysWhenItIsBrokenOff)
{
    Tap(0.1f);
    BreakOff();
    Tap(1);
    EXPECT_EQ(GetObject("Main/Care/Hint").GetChildren().size(), 0u);
}

}
