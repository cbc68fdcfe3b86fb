/*
 * Checks that the states of an animator choose the clips of a skeletal figure. The fixture builds
 * a rig, a state graph and a dog that has both, with a fly following the dog's tail bone. Triggers
 * change the state, the controller passes that on to the skeleton player, and the tests read the
 * name of the playing clip or the position of the fly, which shows the pose that was really
 * reached.
 */
#include "core/blocks/animation/AnimatorToSkeletalController.h"

#include "engine/Transform.h"
#include "engine/animation/Animator.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "support/Fields.h"
#include "support/SceneTest.h"

namespace Morvane::Core {

/// A dog whose animator says when it walks, and a fly that sits on its tail.
class AnimatorToSkeletalControllerTest : public SceneTest {
protected:
    AnimatorToSkeletalControllerTest()
    {
        // The heights are chosen so that the fly's Y tells the clip and its time: walk rises from
        // 0 by 1 each second, walk-wet does the same from 10, and lie stays at -1. The rig's own
        // mix is 0, so a gradual change can only come from the animator's transition.
        LoadAsset("dog", R"({ "type": "Rig", "mix": 0,
            "parts": [ { "name": "body" }, { "name": "tail", "parent": "body", "position": [-1, 0] } ], "clips": {
                "sit": { "loop": true, "length": 1 }, "walk": { "loop": true, "tracks": { "body.position.y": [ [0, 0], [2, 2, "straight"] ] } },
                "lie": { "length": 1, "tracks": { "body.position.y": [ [0, -1] ] }, "events": [ { "time": 0, "call": "OnEventOccured", "argument": "thump" } ] },
                "walk-wet": { "loop": true, "tracks": { "body.position.y": [ [0, 10], [2, 12, "straight"] ] } } } })");
        // Each state has a notifier for being entered, and "bark" has no clip of that name in the
        // rig.
        LoadAsset("mind",
            R"({ "type": "AnimatorGraph", "parameters": { "Walk": "trigger", "Bark": "trigger", "Lie": "trigger" }, "states": [
            { "name": "sit", "behaviours": [ "AnimatorStateEnterNotifier" ] },
            { "name": "walk", "behaviours": [ "AnimatorStateEnterNotifier" ] },
            { "name": "bark", "behaviours": [ "AnimatorStateEnterNotifier" ] },
            { "name": "lie", "behaviours": [ "AnimatorStateEnterNotifier" ] } ],
            "transitions": [ "Any -> walk when Walk", "Any -> bark when Bark", "Any -> lie when Lie over 0.4" ] })");
        Load(R"({ "name": "Dog", "components": [ { "type": "Skeleton", "rig": "dog" }, { "type": "SkeletonPlayer" },
            { "type": "AnimatorToSkeletalController", "_defaultAnimation": "sit" }, { "type": "Animator", "graph": "mind" } ],
            "children": [ { "name": "Fly", "components": [
                { "type": "SkeletalBoneFollower", "_skeletonProvider": "@Dog", "_targetBoneName": "tail" } ] } ] })");
    }

    // Sets the trigger, gives the change 0.1 seconds to arrive and returns the name of the clip
    // that then plays.
    std::string Send(const char* trigger)
    {
        Get<Engine::Animator>("Dog").SetTrigger(trigger);
        Run(Seconds(0.1f));
        return Get<Engine::ClipPlayer>("Dog").GetPlaying()->GetName();
    }
};

TEST_F(AnimatorToSkeletalControllerTest, StatesChooseTheClips)
{
    EXPECT_EQ(Send("Walk"), "walk");
    EXPECT_EQ(Send("Bark"), "sit") << "the rig has no such clip";
}

TEST_F(AnimatorToSkeletalControllerTest, TheFigureTakesTheTimeOfTheTransitionAndTellsOfItsEvents)
{
    std::string heard;
    auto& told = GetField<Engine::WiredEvent<std::string>>(Get<AnimatorToSkeletalController>("Dog"), "_eventHandler");
    const auto listening = told.Add([&](const std::string& name) { heard += name; });
    RunFrame();
    Send("Lie");
    Run(Seconds(0.1f));
    const auto& fly = GetObject("Dog/Fly").GetTransform();
    // Send and the run make 0.2 seconds, half of the transition's 0.4, so the fly is about halfway
    // from 0 to -1.
    EXPECT_NEAR(fly.GetPosition().Y, -0.5f, 0.2f);
    Run(Seconds(0.3f));
    EXPECT_FLOAT_EQ(fly.GetPosition().Y, -1);
    EXPECT_EQ(heard, "thump");
}

TEST_F(AnimatorToSkeletalControllerTest, AVariantGoesOnFromTheSameMoment)
{
    Send("Walk");
    Run(Seconds(0.9f));
    Get<AnimatorToSkeletalController>("Dog").SetAnimationSuffix("-wet");
    RunFrame();
    const auto fly = GetObject("Dog/Fly").GetTransform().GetPosition();
    EXPECT_FLOAT_EQ(fly.X, -1);
    // The walk was about 1 second in when the suffix came. At that moment walk-wet is at 11; had
    // it begun anew, the fly would be at 10.
    EXPECT_NEAR(fly.Y, 11, 0.1f);
    // The rig has no clip with this suffix, so the variant that is playing stays.
    Get<AnimatorToSkeletalController>("Dog").SetAnimationSuffix("-muddy");
    EXPECT_EQ(Get<Engine::ClipPlayer>("Dog").GetPlaying()->GetName(), "walk-wet");
}

TEST_F(AnimatorToSkeletalControllerTest, AFigureBeginsWithItsVariant)
{
    // This figure has no animator: the player starts "walk" by itself, and the suffix set in the
    // data must still turn it into the variant.
    Load(R"({ "name": "Wet", "components": [ { "type": "Skeleton", "rig": "dog" },
        { "type": "SkeletonPlayer", "clip": "walk", "playOnWake": true },
        { "type": "AnimatorToSkeletalController", "_animationSuffix": "-wet" } ] })");
    RunFrame();
    EXPECT_EQ(Get<Engine::ClipPlayer>("Wet").GetPlaying()->GetName(), "walk-wet");
}

}
