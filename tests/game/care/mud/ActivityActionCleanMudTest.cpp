/*
 * Hangs three pieces of mud on the pet and pulls them off tap by tap. Only the pieces on
 * PointForehead and PointBelly are taken; the one hung directly on the pet stays and does not keep
 * the Mud state from ending.
 */
#include "game/care/mud/PincersController.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionCleanMudTest : public CareGameTest {
protected:
    ActivityActionCleanMudTest()
    {
        // Pieces with this tag that the scene brings along would use up the taps, so they are
        // destroyed before a test adds its own.
        for (const auto& burr : World->FindTagged("mud"))
            burr->DestroyNow();
    }

    static Engine::Ref<Engine::SceneObject> AddMud(Engine::SceneObject& parent)
    {
        auto& mud = Engine::SceneObject::Create("Mud", &parent);
        mud.SetTag("mud");
        mud.GetTransform().SetLocalPosition({});
        return mud;
    }
};

TEST_F(ActivityActionCleanMudTest, EachTapPullsOnePieceOffThePet)
{
    auto& pet = GetPet().GetObject();
    const auto first = AddMud(*pet.FindChild("PointForehead"));
    const auto second = AddMud(*pet.FindChild("PointBelly"));
    const auto elsewhere = AddMud(pet);
    Play("progression/activities/brush");
    Run(Seconds(4));
    EXPECT_TRUE(first && second) << "it waits for the player";

    Press({ 4, -8 });
    Release();
    Run(Seconds(3));
    EXPECT_FALSE(first);
    EXPECT_TRUE(second);
    EXPECT_TRUE(IsIn("Mud"));

    Press({ 4, -8 });
    Release();
    Run(Seconds(3));
    EXPECT_FALSE(second);
    EXPECT_TRUE(elsewhere);
    EXPECT_FALSE(IsIn("Mud"));
}

}
