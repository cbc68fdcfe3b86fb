/*
 * Checks a GroupMotionAnimator that sends copies of a coin to a purse one after another. Its
 * events are counted while time is run by hand, and the finished event is expected in the end even
 * when the flight is stopped, can't start or has no coins, so that a waiting caller can go on.
 */
#include "core/presentation/movement/GroupMotionAnimator.h"

#include "core/presentation/movement/MovementSequence.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class GroupMotionAnimatorTest : public InjectedSceneTest {
protected:
    GroupMotionAnimatorTest()
    {
        LoadAsset("coin", R"({ "type": "Template", "object": { "name": "Coin", "components": [
            { "type": "LinearMovementController", "_time": 0.5 },
            { "type": "MovementSequence", "_controllers": [ "@Coin:LinearMovementController" ] } ] } })");
        Load(R"({ "name": "Flight", "components": [ { "type": "GroupMotionAnimator", "_elementPrefab": "coin",
            "_elementsAmount": 3, "_elementLaunchInterval": 0.25, "_finishPoint": "@Flight/Purse" } ],
            "children": [ { "name": "Purse", "position": [4, 0] } ] })");
    }

    GroupMotionAnimator& Flight() { return Get<GroupMotionAnimator>("Flight"); }
    // The purse is a child too and isn't one of the copies.
    size_t CountElements() { return GetObject("Flight").GetChildren().size() - 1; }
};

TEST_F(GroupMotionAnimatorTest, CopiesArriveOneAfterTheOther)
{
    const Counter launched(Flight().ElementLaunched), reached(Flight().AnElementReached);
    const Counter finished(Flight().MotionFinished);
    Flight().Play();
    // Launches come at 0, 0.25 and 0.5 s, and a flight lasts 0.5 s, so arrivals come at 0.5, 0.75
    // and 1 s. At 0.3 s two are up and none has arrived; at 0.6 s it is three and one; at 1.2 s
    // all have landed.
    Run(Seconds(0.3f));
    EXPECT_EQ(launched, 2);
    EXPECT_EQ(reached, 0);
    Run(Seconds(0.3f));
    EXPECT_EQ(launched, 3);
    EXPECT_EQ(Flight().GetReachedElementsCount(), 1);
    EXPECT_TRUE(Flight().IsPlaying());
    Run(Seconds(0.6f));
    EXPECT_EQ(reached, 3);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(Flight().IsPlaying());
    EXPECT_EQ(CountElements(), 0u);
}

TEST_F(GroupMotionAnimatorTest, NobodyWaitsForAFlightThatWasStoppedOrCannotBegin)
{
    const Counter finished(Flight().MotionFinished);
    Flight().Play();
    Run(Seconds(0.1f));
    Flight().Stop();
    EXPECT_EQ(finished, 1);
    // Long enough for the later launches to have come, had Stop left them waiting.
    Run(Seconds(1));
    EXPECT_EQ(CountElements(), 0u);

    GetObject("Flight").SetActive(false);
    Flight().Play();
    // An inactive animator can't fly, so Play itself raises the event.
    EXPECT_EQ(finished, 2);
    EXPECT_FALSE(Flight().IsPlaying());

    Load(R"({ "name": "Empty", "components": [
        { "type": "GroupMotionAnimator", "_elementPrefab": "coin", "_elementsAmount": 0 } ] })");
    const Counter emptyFinished(Get<GroupMotionAnimator>("Empty").MotionFinished);
    Get<GroupMotionAnimator>("Empty").Play();
    Run(Seconds(1));
    EXPECT_EQ(emptyFinished, 1) << "a maker may have asked for no coins";
}

}
