/*
 * Walks one FrameRest through an evening of a player, row by row, and checks how long it would
 * sleep and what it reports at each moment. Each row sets the time away, the place of the player
 * and the number of still frames, then asks. A still picture gets a fixed rest, a moving one gets
 * what is left of its frame.
 */
#include "engine/graphics/FrameRest.h"

#include "engine/graphics/FramePace.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

TEST(FrameRestTest, TheLessThereIsToSeeAndTheLongerNobodyActsTheLessTheGameDoes)
{
    enum Place { Here, Elsewhere, Hidden };
    const struct {
        double SecondsAway;
        Place Player;
        int StillFrames;
        int Milliseconds;
        bool IsResting;
        bool IsMemoryDue;
        bool IsAlone;
        const char* Moment;
    } evening[] = {
        { 0, Here, 0, 11, false, false, false, "he plays" },
        { 15, Here, 29, 11, false, false, false, "he looks at a picture that has just come to rest" },
        { 15, Here, 30, 50, true, false, false, "nothing moves" },
        { 16, Here, 0, 28, true, true, false, "he only watches" },
        { 17, Here, 4, 28, true, false, false, "he watches a picture that has just come to rest" },
        { 17, Here, 5, 100, true, false, false, "nothing moves while he watches" },
        { 181, Here, 0, 28, true, false, true, "he has gone" },
        { 181, Here, 5, 250, true, false, true, "nothing moves, and he has gone" },
        { 0, Here, 0, 11, false, false, false, "he is back" },
        { 1, Elsewhere, 0, 78, true, false, false, "he works in another window" },
        { 1, Elsewhere, 30, 50, true, false, false, "nothing moves beside his work" },
        { 1, Hidden, 0, 78, true, false, false, "a last picture of a window that he hides" },
        { 15, Hidden, 1, 1000, true, false, false, "he has hidden it" },
        { 16, Hidden, 2, 1000, true, true, false, "he has hidden it for a while" },
    };
    FramePace::FramesPerSecond = 60;
    // One object serves all rows, so their order counts: memory is due at 16 seconds but no longer
    // at 17, and it is due again after he has been back.
    FrameRest rest;
    for (const auto& each : evening) {
        SCOPED_TRACE(each.Moment);
        rest.SecondsAway = each.SecondsAway;
        rest.IsInBackground = each.Player != Here;
        rest.IsHidden = each.Player == Hidden;
        rest.StillFrames = each.StillFrames;
        // The 5 milliseconds already spent come off a moving picture's frame: 1000 / 60 - 5 gives
        // 11, 1000 / 30 - 5 gives 28.
        EXPECT_EQ(rest.GetMilliseconds(0.005), each.Milliseconds);
        EXPECT_EQ(rest.IsResting(), each.IsResting);
        EXPECT_EQ(rest.IsMemoryDue(), each.IsMemoryDue);
        EXPECT_EQ(rest.IsAlone(), each.IsAlone);
    }
    // Still the state of the last row, hidden with a rest of 1000 milliseconds: 5 milliseconds are
    // too few, a full second is enough.
    EXPECT_FALSE(rest.IsPictureDue(0.005));
    EXPECT_TRUE(rest.IsPictureDue(1)) << "it is late";
}

}
