/*
 * Lets particle systems and trails run in a scene for known times and checks where their pictures
 * are. Scenes are loaded from JSON, time passes through Run and RunFrame, and FindPictures builds
 * the draw list and takes the middle of each rectangle in it. The expected places follow from
 * speed, lifetime and pull, with some tolerance, as time moves in whole frames.
 */
#include "engine/graphics/ParticleSystem.h"

#include "engine/Transform.h"
#include "engine/graphics/DrawSystem.h"
#include "support/SceneTest.h"

namespace Morvane::Engine {

class ParticleSystemTest : public SceneTest {
protected:
    // The camera is there before any test loads its own objects, so that the draw system has
    // something to draw for.
    ParticleSystemTest() { Load(R"({ "name": "Camera", "components": [ { "type": "Camera" } ] })"); }

    /// The middles of all pictures that are seen.
    std::vector<Vector2> FindPictures()
    {
        _drawing.Build();
        std::vector<Vector2> found;
        const auto& corners = _drawing.GetList().Vertices;
        // A picture has four vertices in a row, and the first and third are opposite corners, so
        // half their sum is the middle. The bound also holds for an empty list.
        for (size_t i = 0; i + 3 < corners.size(); i += 4)
            found.push_back((corners[i].Position + corners[i + 2].Position).Flat() / 2);
        return found;
    }
    // Compares with the last build, which may have been one made by FindPictures.
    bool IsPictureNew() { return _drawing.Build(); }

private:
    DrawSystem _drawing;
};

TEST_F(ParticleSystemTest, ABurstFliesToAllSidesAndIsGone)
{
    Load(R"({ "name": "Sparks", "position": [2, 0], "components": [
        { "type": "ParticleSystem", "playOnWake": true, "delay": 0.2, "burst": 8, "speed": [4, 4], "braking": 1, "seconds": [0.5, 0.5],
          "fading": [0, 0] } ] })");
    // Half of the delay of 0.2 seconds, so nothing has been thrown yet.
    Run(Seconds(0.1f));
    EXPECT_TRUE(FindPictures().empty());
    // At 0.65 seconds the particles are 0.45 old and live 0.5. Braking to a stop halves their way:
    // 4 * 0.5 / 2 = 1.
    Run(Seconds(0.55f));
    const auto pictures = FindPictures();
    ASSERT_EQ(pictures.size(), 8);
    Vector2 sum;
    for (const auto& picture : pictures) {
        EXPECT_NEAR((picture - Vector2 { 2, 0 }).Length(), 1, 0.05f) << "braked to a stop after half of the way";
        sum += picture - Vector2 { 2, 0 };
    }
    // Eight ways of length 1 to one side would add up to 8, while ways to all sides nearly cancel
    // out.
    EXPECT_LT(sum.Length(), 2) << "no side is left out";
    Run(Seconds(0.1f));
    EXPECT_TRUE(FindPictures().empty());
}

TEST_F(ParticleSystemTest, InItsOwnUnitsABurstGrowsWithItsObject)
{
    Load(R"({ "name": "Cheer", "scale": [10, 10, 10], "components": [
        { "type": "ParticleSystem", "inOwnUnits": true, "playOnWake": true, "burst": 4, "speed": [1, 1], "pull": [0, -2], "direction": [0, 0],
          "seconds": [5, 5] } ] })");
    Run(Seconds(1.05f));
    const auto pictures = FindPictures();
    ASSERT_EQ(pictures.size(), 4);
    // After a good second the way is 1 to the right and 2 * 1 / 2 = 1 down, in units of the
    // object, which are 10 in the world.
    EXPECT_NEAR(pictures[0].X, 10, 1);
    EXPECT_NEAR(pictures[0].Y, -10, 1.5f);
}

TEST_F(ParticleSystemTest, AStreamLeavesItsPicturesWhereTheyAre)
{
    auto& shower =
        *Load(R"({ "name": "Shower", "components": [ { "type": "ParticleSystem", "perSecond": 60, "speed": [0, 0],
        "seconds": [0.5, 0.5], "fading": [0, 0] } ] })")
             .Get<ParticleSystem>();
    Counter stopped(shower.Stopped);
    shower.Play();
    Run(Seconds(1));
    // 60 a second that live half a second make 30 at a time.
    EXPECT_NEAR(float(FindPictures().size()), 30, 2);
    shower.GetTransform().SetPosition({ 5, 0 });
    // Half a lifetime later half of the old pictures remain, 15, and new ones appear at x 5. With
    // no speed the old ones stay at exactly 0, so comparing for equality works.
    Run(Seconds(0.25f));
    int left = 0;
    for (const auto& picture : FindPictures())
        left += picture.X == 0;
    EXPECT_NEAR(float(left), 15, 2);

    shower.Stop();
    // Stopping ends the supply, but the last pictures live on for up to 0.5 seconds, and Stopped
    // is reported after they have gone.
    Run(Seconds(0.4f));
    EXPECT_FALSE(FindPictures().empty());
    EXPECT_EQ(stopped, 0);
    Run(Seconds(0.2f));
    EXPECT_EQ(stopped, 1);
    EXPECT_TRUE(FindPictures().empty());
    RunFrame();
    EXPECT_FALSE(IsPictureNew());
}

TEST_F(ParticleSystemTest, ATrailFollowsItsObject)
{
    Load(R"({ "name": "Star", "components": [ { "type": "TrailRenderer", "time": 0.2 } ] })");
    auto& star = GetObject("Star");
    Run(Seconds(0.1f));
    EXPECT_TRUE(FindPictures().empty()) << "nothing has moved";
    // A tenth of a unit each frame is 6 units a second at 60 frames, so a trail of 0.2 seconds is
    // 1.2 long.
    for (int i = 1; i <= 30; ++i) {
        star.GetTransform().SetPosition({ float(i) / 10, 0 });
        RunFrame();
    }
    const auto pieces = FindPictures();
    ASSERT_FALSE(pieces.empty());
    // The newest piece comes last, at the star, and the oldest first, at 3 - 1.2 = 1.8.
    EXPECT_NEAR(pieces.back().X, 3, 0.1f);
    EXPECT_NEAR(pieces.front().X, 3 - 0.2f * 6, 0.2f);

    Run(Seconds(0.15f));
    EXPECT_FALSE(FindPictures().empty());
    Run(Seconds(0.1f));
    EXPECT_TRUE(FindPictures().empty());
}

}
