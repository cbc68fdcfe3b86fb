/*
 * Checks how far and how fast the pet turns under a finger, under the buttons and on its way back.
 * The angle is read from the pet itself, while the rotator belongs to an object of the room, so
 * each check covers the way from input to pet.
 */
#include "game/pet/PetRotator.h"
#include "support/CareGameTest.h"
#include "support/Fields.h"

namespace Morvane::Game {

/// The pet at home, to be turned by dragging across the room beside it.
class PetRotatorTest : public CareGameTest {
protected:
    /// At home it never shows its profile.
    PetRotatorTest() { SetField(GetRotator(), "_largestTurn", 180.f); }

    float GetAngle() { return GetPet().GetTransform().GetRotation().ToEuler().Y; }
    PetRotator& GetRotator() { return Get<PetRotator>("Main/Turning/Room"); }

    static constexpr Engine::Vector2 Floor { -4.5f, -1 };
};

TEST_F(PetRotatorTest, ItTurnsWithTheFingerAndBack)
{
    Press(Floor);
    DragTo(Floor + Engine::Vector2 { 2, 0 }, 0.5f);
    const float angle = GetAngle();
    EXPECT_GT(angle, 20);
    const auto& shadow = GetPet().GetObject().FindChild("Shadow")->GetTransform();
    // The shadow must not turn with the pet, though it is its child.
    EXPECT_NEAR(shadow.GetRotation().ToEuler().Y, 0, 0.1f);
    Run(Seconds(1));
    EXPECT_FLOAT_EQ(GetAngle(), angle);
    Release();
    Run(Seconds(2));
    EXPECT_NEAR(GetAngle(), 0, 0.1f);
}

TEST_F(PetRotatorTest, AButtonTurnsItWhileItIsHeld)
{
    GetRotator().OnLeftPointerDown();
    Run(Seconds(1));
    EXPECT_NEAR(GetAngle(), -60, 2) << "to the left, as a finger would turn it";
    GetRotator().OnRightPointerEnter();
    Run(Seconds(0.5f));
    // A button turns by 60 degrees a second, so half a second more gives -90. Had the right one
    // taken over, the pet would have turned back.
    EXPECT_NEAR(GetAngle(), -90, 3) << "the other one does not matter meanwhile";
    Press(Floor);
    DragTo(Floor + Engine::Vector2 { 2, 0 }, 0.5f);
    EXPECT_NEAR(GetAngle(), -120, 4) << "nor does the finger that trembles on it";

    GetRotator().OnLeftPointerUp();
    // From -120 at 120 degrees a second the way takes one second: still running after 0.9, done
    // after 1.1.
    const auto back = GetRotator().RotateToZero(120);
    Run(Seconds(0.9f));
    EXPECT_TRUE(back.IsRunning());
    Run(Seconds(0.2f));
    EXPECT_FALSE(back.IsRunning());
    EXPECT_NEAR(GetAngle(), 0, 0.1f);
}

TEST_F(PetRotatorTest, ItTurnsAllTheWayRoundUnlessToldOtherwise)
{
    GetRotator().OnRightPointerDown();
    Run(Seconds(4));
    // Four seconds make 240 degrees, which is the same angle as -120.
    EXPECT_NEAR(GetAngle(), -120, 3);
    SetField(GetRotator(), "_largestTurn", 50.f);
    RunFrame();
    EXPECT_NEAR(GetAngle(), -50, 0.1f);
}

TEST_F(PetRotatorTest, ItStandsStraightAtOnceWhenPlayBegins)
{
    GetRotator().OnRightPointerDown();
    Run(Seconds(1));
    // No frame runs after this, so the angle must be put right within the call.
    GetObject("Main/Turning/Room").SetActive(false);
    EXPECT_NEAR(GetAngle(), 0, 0.1f);
}

}
