/*
 * Plays clips on a small rig and checks where its parts end up in the world. The fixture loads the
 * rig first and then a scene in which the player sits on the parent and the skeleton on its child.
 * Tests start a clip, run frames of a tenth of a second and look at positions or at the raw pose.
 */
#include "engine/skeleton/SkeletonPlayer.h"

#include "engine/Transform.h"
#include "engine/animation/PlayToEnd.h"
#include "support/SceneTest.h"

namespace Morvane::Engine {

/// A box with a lid that hangs on it, ten frames a second.
class SkeletonTest : public SceneTest {
protected:
    SkeletonTest()
    {
        Clock::SetFixedStep(0.1f);
        // The mix of 0.2 means that one clip passes into the next within two frames, and the 0.4
        // seconds of "open" and "grow" take four.
        LoadAsset("rigs/box", R"({ "type": "Rig", "mix": 0.2,
            "parts": [ { "name": "box", "position": [0, 1] },
                       { "name": "lid", "parent": "box", "position": [2, 0] },
                       { "name": "knob", "parent": "lid", "position": [1, 0] } ],
            "clips": { "idle": { },
                       "open": { "tracks": { "lid.rotation": [ [0, 0], [0.4, 90, "straight"] ] } },
                       "grow": { "loop": true, "tracks": { "box.scale": [ [0, 2], [0.4, 3] ] } } } })");
        Load(R"({ "name": "Box", "position": [10, 0], "components": [ { "type": "SkeletonPlayer", "clip": "open" } ],
            "children": [ { "name": "Look", "components": [ { "type": "Skeleton", "rig": "rigs/box" } ] } ] })");
    }

    SkeletonPlayer& GetPlayer() { return Get<SkeletonPlayer>("Box"); }
    void ExpectAt(const char* part, Vector2 place)
    {
        const auto position = Get<Skeleton>("Box/Look").FindPosition(part);
        // Has to be an ASSERT, as the lines below dereference the result, which is empty for an
        // unknown part.
        ASSERT_TRUE(position);
        EXPECT_NEAR(position->X, place.X, 1e-4f) << part;
        EXPECT_NEAR(position->Y, place.Y, 1e-4f) << part;
    }
};

TEST_F(SkeletonTest, PartsFollowWhatTheyHangOn)
{
    // The object stands at 10, the lid 2 further and the knob 1 further still: 13.
    ExpectAt("knob", { 13, 1 });
    ASSERT_TRUE(GetPlayer().Play());
    Run(Seconds(0.5f));
    ExpectAt("lid", { 12, 1 });
    // The lid has turned by 90 degrees about its own place, so the knob is no longer 1 to its
    // right but 1 above it.
    ExpectAt("knob", { 12, 2 });
    EXPECT_FALSE(GetPlayer().IsPlaying());
    EXPECT_FALSE(Get<Skeleton>("Box/Look").FindPosition("handle"));
}

TEST_F(SkeletonTest, OneClipPassesSoftlyIntoTheNext)
{
    GetPlayer().Play();
    Run(Seconds(0.5f));
    GetPlayer().Play("grow"); // the lid goes back, as this clip doesn't name it
    RunFrame();
    const auto half = Get<Skeleton>("Box/Look").GetPose();
    // After one frame of two, the mix is half 90 degrees and half 0. The scale is likewise half
    // way between 1 and a little more than 2, hence just above 1.5.
    EXPECT_NEAR(half[1][PartPose::Rotation], 45, 0.1f);
    EXPECT_GT(half[0][PartPose::ScaleX], 1.5f);
    EXPECT_LT(half[0][PartPose::ScaleX], 2);
    RunFrame();
    // The mix is over and "grow" is at 0.2 of 0.4 seconds, so the scale is 2.5. It stretches the
    // knob's distance of 3 from the box to 7.5.
    ExpectAt("knob", { 10 + 2.5f * 3, 1 });
}

TEST_F(SkeletonTest, AnUnmovingClipIsReachedEvenThoughItIsOverAtOnce)
{
    GetPlayer().Play();
    Run(Seconds(0.5f));
    GetPlayer().Play("idle");
    // "idle" has no tracks and so no length, yet the 0.2 seconds of mixing must still run to their
    // end.
    Run(Seconds(0.3f));
    ExpectAt("knob", { 13, 1 });
    EXPECT_FALSE(GetPlayer().Play("dance"));
}

TEST_F(SkeletonTest, ClipsThatMoveWhatIsNotThereAreReported)
{
    LoadAsset("rigs/torn", R"({ "type": "Rig", "parts": [ { "name": "box" } ],
        "clips": { "wink": { "tracks": { "eye.scale": [ [0, 1] ], "box.colour": [ [0, 1] ], "box.position.x": [ [0, 1] ] } } } })");
    // Nobody plays the clip: loading the rig is enough for the two reports that its three tracks
    // cause.
    EXPECT_EQ(Log.Take().size(), 2);
}

}
