/*
 * Checks the idle behaviour of a SkeletonIdleAnimationHandler: it rests on one clip, plays the
 * additional ones in between, and gives way to a clip started from outside. Watch runs frames and
 * collects the name of a clip whenever the playing one changes; the tests judge that list.
 */
#include "core/presentation/animation/SkeletonIdleAnimationHandler.h"

#include "engine/SceneObject.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "support/SceneTest.h"

#include <set>

namespace Morvane::Core {

class SkeletonIdleAnimationHandlerTest : public SceneTest {
protected:
    SkeletonIdleAnimationHandlerTest()
    {
        LoadAsset("cat", R"({ "type": "Rig", "parts": [ { "name": "tail" } ], "clips": {
            "sit": { "length": 0.4 }, "yawn": { "length": 0.3 }, "stretch": { "length": 0.3 }, "purr": { "length": 0.3 },
            "jump": { "length": 1 } } })");
        Load(R"({ "name": "Cat", "components": [ { "type": "Skeleton", "rig": "cat" }, { "type": "SkeletonPlayer" },
            { "type": "SkeletonIdleAnimationHandler", "_idle": "sit", "_additional": [ "yawn", "stretch", "purr" ] } ] })");
    }

    /// The names of the clips in the order in which they began.
    std::vector<std::string> Watch(float seconds)
    {
        std::vector<std::string> seen;
        const auto& player = Get<Engine::ClipPlayer>("Cat");
        Engine::AssetRef<Engine::Clip> previous;
        // Sixty frames a second: 0.95 gives 57 frames, which end before the 1 s of jump does.
        for (int frame = 0; frame < int(seconds * 60); ++frame) {
            RunFrame();
            if (const auto& playing = player.GetPlaying(); playing && playing != previous)
                seen.push_back(playing->GetName());
            previous = player.GetPlaying();
        }
        return seen;
    }
};

TEST_F(SkeletonIdleAnimationHandlerTest, DoesEverythingBeforeItRestsAgain)
{
    std::set<std::string> since;
    std::string previous;
    int rounds = 0;
    for (const auto& name : Watch(60)) {
        EXPECT_NE(name, previous);
        // The first rest has no full round before it, so it is counted but not checked.
        if (name == "sit" && rounds++ > 0) {
            // A set, so 3 means that yawn, stretch and purr have each been played since the last
            // rest, however often.
            EXPECT_EQ(since.size(), 3);
            since.clear();
        } else if (name != "sit")
            since.insert(name);
        previous = name;
    }
    EXPECT_GT(rounds, 5);
}

TEST_F(SkeletonIdleAnimationHandlerTest, LeavesWhatOthersPlayToItsEnd)
{
    Watch(2);
    Get<Engine::ClipPlayer>("Cat").Play("jump");
    EXPECT_EQ(Watch(0.95f), std::vector<std::string> { "jump" });
    // The tail of jump may be the first entry, so more than two asks for at least two idle clips
    // after it.
    EXPECT_GT(Watch(2).size(), 2);
}

}
