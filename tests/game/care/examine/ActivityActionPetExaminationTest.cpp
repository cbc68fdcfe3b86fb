/*
 * Leads the magnifying glass over thorns and mites and checks when they are counted, when they
 * vanish and how long the pet can be turned. The fixture waits for the glass and presses on it, so
 * a test starts with the finger holding it and HoldOver needs only to drag.
 */
#include "engine/graphics/TextLabel.h"
#include "game/care/examine/MagnifyingGlassController.h"
#include "game/pet/PetRotator.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionPetExaminationTest : public CareGameTest {
protected:
    ActivityActionPetExaminationTest()
    {
        Play("progression/activities/healing");
        Run(Seconds(2));
        Glass = FindTool<MagnifyingGlassController>();
        Press(Glass->GetUiTransformTarget().GetPosition().Flat());
    }

    // The lens sits to the upper left of the finger, so its offset is subtracted from the target:
    // for a thing at (1, 2) the finger goes to (1.45, 1.55).
    void HoldOver(Engine::Ref<Engine::SceneObject> thing, float seconds)
    {
        constexpr Engine::Vector2 LensFromFinger { -0.45f, 0.45f };
        DragTo(thing->GetTransform().GetPosition().Flat() - LensFromFinger, 0.05f);
        Run(Seconds(seconds));
    }
    static auto FindThings(const std::string& tag) { return Engine::World::Current().FindTagged(tag); }
    // Needs at least one object with the tag, since it reads the first.
    static std::string GetCount(const std::string& tag)
    {
        const auto counters = Engine::World::Current().FindTagged(tag);
        return counters.front()->GetInChildren<Engine::TextLabel>()->GetText();
    }

    Engine::Ref<MagnifyingGlassController> Glass;
};

TEST_F(ActivityActionPetExaminationTest, TheGlassMustRestOnAThingForASecondInAll)
{
    const auto thorns = FindThings("Wound");
    ASSERT_EQ(thorns.size(), 3u);
    HoldOver(thorns[0], 0.6f);
    DragTo({ 4.5f, -8 }, 0.1f);
    Run(Seconds(2));
    EXPECT_EQ(GetCount("ThornCounter"), "0 / 3");
    // 0.6 s before the pause and 0.5 s after it make 1.1 s on the same thorn; the time spent
    // elsewhere neither adds nor erases anything.
    HoldOver(thorns[0], 0.5f);
    EXPECT_EQ(GetCount("ThornCounter"), "1 / 3");
    EXPECT_EQ(GetCount("MiteCounter"), "0 / 2");

    HoldOver(thorns[1], 0.6f);
    HoldOver(thorns[2], 0.6f);
    HoldOver(thorns[1], 0.6f);
    EXPECT_EQ(GetCount("ThornCounter"), "1 / 3") << "another thing begins anew";
}

TEST_F(ActivityActionPetExaminationTest, WhatIsFoundStaysUntilThePincersComeForIt)
{
    for (const std::string tag : { "Wound", "Mite" })
        for (const auto& thing : FindThings(tag))
            HoldOver(thing, 1.2f);
    Release();
    Run(Seconds(3));
    EXPECT_TRUE(IsIn("Pull"));
    EXPECT_EQ(FindThings("Wound").size(), 3u);
    // Three thorns and two mites take five taps.
    for (int i = 0; i < 5; ++i) {
        Press({ 3.9f, 0.5f }); // where a button has turned the pet before
        Release();
        Run(Seconds(3));
    }
    EXPECT_TRUE(FindThings("Wound").empty());
    EXPECT_TRUE(FindThings("Mite").empty());
    EXPECT_FALSE(IsIn("Pull"));
}

TEST_F(ActivityActionPetExaminationTest, ThePlayerMayTurnThePetUntilTheButtonsAreGone)
{
    for (const std::string tag : { "Wound", "Mite" })
        for (const auto& thing : FindThings(tag))
            HoldOver(thing, 1.1f);
    const auto rotator = FindTool<PetRotator>();
    rotator->OnRightPointerDown();
    // Holds the button until its group begins to fade, sixty frames at most, so that the release
    // comes while it is already vanishing.
    for (int i = 0; i < 60 && rotator->GetObject().Get<Engine::CanvasGroup>()->GetAlpha() == 1; ++i)
        RunFrame();
    rotator->OnRightPointerUp();
    Run(Seconds(1));
    EXPECT_TRUE(IsIn("Pull"));
    EXPECT_FALSE(rotator->GetObject().IsActive());
}

}
