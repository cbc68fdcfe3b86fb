/*
 * Puts three kinds of player, by clips, by a skeleton and by an animator graph, through checks
 * behind one interface, ISimpleAnimationPlayer. LoadSign builds the object and then listens to its
 * events, which are written as words into one string; TakeHeard hands that string over and empties
 * it, so an expectation covers what happened since the last. A full run tells started, whole,
 * stopped, finished, while an interrupted one ends with stopped.
 */
#include "core/presentation/animation/SimpleAnimation.h"

#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tween.h"
#include "support/InjectedSceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using enum SimpleAnimationType;

/// Takes down what players of all kinds tell.
class SimpleAnimationTest : public InjectedSceneTest {
protected:
    SimpleAnimationTest()
    {
        // Y goes from 0 to 1 in 0.05 s, so a run of 0.1 s is sure to pass its end.
        LoadAsset("rise",
            R"({ "type": "Clip", "length": 0.05, "tracks": { "Transform.position": [ [0, 0, 0], [0.05, 0, 1] ] } })");
        LoadAsset("instant", R"({ "type": "Clip", "length": 0, "tracks": { } })");
    }

    /// An object "Sign" with these components.
    void LoadSign(const std::string& components)
    {
        Load(R"({ "name": "Sign", "components": [ )" + components + " ] }");
        auto& player = GetPlayer();
        const auto note = [this](const char* word) {
            return [this, word](SimpleAnimationType type) { _heard += Engine::FormatText("{0} {1}, ", word, type); };
        };
        _notes.push_back(player.AnimationStarted.Add(note("started")));
        _notes.push_back(player.AnimationStopped.Add(note("stopped")));
        // The number of updates depends on the frames, so just the last is noted; it has to be
        // exactly 1.
        _notes.push_back(player.AnimationUpdated.Add([this](SimpleAnimationType, float part) {
            if (part == 1)
                _heard += "whole, ";
        }));
        _notes.push_back(player.AnimationFinished.Add([this](ISimpleAnimationPlayer&, SimpleAnimationType type) {
            _heard += Engine::FormatText("finished {0}, ", type);
        }));
    }
    void LoadClips()
    {
        LoadSign(R"({ "type": "ClipPlayer" }, { "type": "SimpleAnimation",
            "_animationClips": [ [ "Show", "rise" ], [ "Hide", "instant" ], [ "Idle", null ] ] })");
    }

    ISimpleAnimationPlayer& GetPlayer() { return Get<ISimpleAnimationPlayer>("Sign"); }
    std::string TakeHeard() { return std::exchange(_heard, {}); }

private:
    std::string _heard;
    std::vector<Engine::Subscription> _notes;
};

TEST_F(SimpleAnimationTest, TellsHowAClipGoesToItsEnd)
{
    LoadClips();
    EXPECT_TRUE(GetPlayer().Play(Show));
    EXPECT_TRUE(GetPlayer().IsPlaying());
    EXPECT_EQ(TakeHeard(), "started Show, ");
    Run(Seconds(0.1f));
    EXPECT_EQ(TakeHeard(), "whole, stopped Show, finished Show, ");
    EXPECT_FALSE(GetPlayer().IsPlaying());
    EXPECT_FLOAT_EQ(GetObject("Sign").GetTransform().GetLocalPosition().Y, 1);

    GetPlayer().Play(Hide);
    RunFrame();
    EXPECT_EQ(TakeHeard(), "started Hide, whole, stopped Hide, finished Hide, ") << "a clip without length";
}

TEST_F(SimpleAnimationTest, AnInterruptedClipIsOnlyStopped)
{
    LoadClips();
    GetPlayer().Play(Show);
    RunFrame();
    // Playing the same type again starts it over; the first run is stopped and never finishes.
    GetPlayer().Play(Show);
    EXPECT_EQ(TakeHeard(), "started Show, stopped Show, started Show, ");
    GetObject("Sign").SetActive(false);
    EXPECT_EQ(TakeHeard(), "stopped Show, ");
    EXPECT_FALSE(GetPlayer().Play(Show));
    GetObject("Sign").SetActive(true);
    EXPECT_FALSE(GetPlayer().Play(Idle)) << "it has no clip";
    Run(Seconds(0.1f));
    EXPECT_EQ(TakeHeard(), "");
}

TEST_F(SimpleAnimationTest, WhatPlaysWhenItAppearsIsSeenInAnyOrderOfTheComponents)
{
    // Has to begin in sorted order, as next_permutation ends the loop once it wraps round; so all
    // 6 orders are tried.
    std::vector<std::string> components { R"({ "type": "ClipPlayer" })", R"({ "type": "PlayAnimationOnEnable" })",
        R"({ "type": "SimpleAnimation", "_animationClips": [ [ "Show", "rise" ] ] })" };
    do {
        const std::string all = components[0] + ", " + components[1] + ", " + components[2];
        // Y 9 lies outside the clip's 0 to 1, so a frame that ends before the clip took hold would
        // show.
        auto& sign = Load(R"({ "name": "Sign", "active": false, "position": [0, 9], "components": [ )" + all + " ] }");
        // Switches the object on from within the frame, so the clip has to be applied in that same
        // frame.
        Engine::Tweens::After(sign.GetTransform(), 0, [&] { sign.SetActive(true); });
        RunFrame();
        EXPECT_LE(sign.GetTransform().GetLocalPosition().Y, 1) << "in the first picture: " << all;
        Run(Seconds(0.1f));
        EXPECT_FLOAT_EQ(sign.GetTransform().GetLocalPosition().Y, 1) << all;
        sign.DestroyNow();
    } while (std::ranges::next_permutation(components).found);
}

TEST_F(SimpleAnimationTest, ASkippedClipFinishesInTheNextFrame)
{
    LoadClips();
    GetPlayer().Skip();
    GetPlayer().Play(Show);
    GetPlayer().Skip();
    RunFrame();
    // No "whole" here: a skipped clip ends without an update for its last part.
    EXPECT_EQ(TakeHeard(), "started Show, stopped Show, finished Show, ");
}

TEST_F(SimpleAnimationTest, AFigureShowsAndHidesByTheClipsOfItsRig)
{
    LoadAsset("flag",
        R"({ "type": "Rig", "parts": [ { "name": "cloth" } ], "clips": { "up": { "length": 0.05 }, "down": { } } })");
    LoadSign(R"({ "type": "Skeleton", "rig": "flag" }, { "type": "SkeletonPlayer" },
        { "type": "SimpleSkeletalAnimationPlayer", "_showAnimation": "up", "_hideAnimation": "down" })");
    EXPECT_TRUE(GetPlayer().Play(Show));
    Run(Seconds(0.1f));
    EXPECT_EQ(TakeHeard(), "started Show, whole, stopped Show, finished Show, ");
    EXPECT_FALSE(GetPlayer().Play(Idle));
    GetPlayer().Play(Show);
    GetPlayer().Play(Hide);
    EXPECT_EQ(TakeHeard(), "started Show, stopped Show, started Hide, ");
    GetPlayer().Play(Show);
    GetPlayer().Stop();
    // The sign lists no ClipPlayer; the SkeletonPlayer answers here, and it must stop along with
    // the outer player.
    EXPECT_FALSE(Get<Engine::ClipPlayer>("Sign").IsPlaying());
}

TEST_F(SimpleAnimationTest, AnAnimatorsStatesEndItsAnimations)
{
    // With IsVisible set both transitions from Any fit, so the one to Rising has to stand first.
    // The notifiers sit on the states where a movement is over: Show ends on reaching Shown after
    // Rising, Hide on entering Hidden, which has no clip.
    LoadAsset(
        "door", R"({ "type": "AnimatorGraph", "parameters": { "IsVisible": false, "IsVisibilityChanged": "trigger" },
        "states": [ { "name": "Hidden", "behaviours": [ "AnimatorStateEnterNotifier" ] }, { "name": "Rising", "clip": "rise" },
            { "name": "Shown", "behaviours": [ "AnimatorStateEnterNotifier" ] } ],
        "transitions": [ "Any -> Rising when IsVisibilityChanged, IsVisible", "Any -> Hidden when IsVisibilityChanged",
            "Rising -> Shown at end" ] })");
    LoadSign(R"({ "type": "SimpleAnimator" }, { "type": "Animator", "graph": "door" })");

    EXPECT_TRUE(GetPlayer().Play(Show));
    // Returns true but starts nothing anew, unlike SimpleAnimation, which begins again.
    EXPECT_TRUE(GetPlayer().Play(Show));
    EXPECT_EQ(TakeHeard(), "started Show, ") << "it is doing that already";
    Run(Seconds(0.2f));
    EXPECT_EQ(TakeHeard(), "whole, stopped Show, finished Show, ");

    GetPlayer().Play(Show);
    // Hide comes before a frame has run, so the pending Show is dropped with stopped and without
    // finished.
    GetPlayer().Play(Hide);
    Run(Seconds(0.2f));
    EXPECT_EQ(TakeHeard(), "started Show, stopped Show, started Hide, whole, stopped Hide, finished Hide, ");

    EXPECT_FALSE(GetPlayer().Play(Idle));
    EXPECT_THAT(Log.Take(), testing::ElementsAre("Animation type 'Idle' is not supported by SimpleAnimator"));
}

TEST_F(SimpleAnimationTest, NobodyWaitsForAnAnimatorThatCannotAnswer)
{
    LoadSign(R"({ "type": "Animator" }, { "type": "SimpleAnimator" })");
    // Without a graph no state is ever entered, so no notifier could end this; the player has to
    // end it on its own.
    GetPlayer().Play(Hide);
    Run(Seconds(0.1f));
    EXPECT_THAT(Log.Take(), testing::ElementsAre("An animator has no graph"));
    EXPECT_EQ(TakeHeard(), "started Hide, whole, stopped Hide, finished Hide, ");
}

TEST_F(SimpleAnimationTest, IdlesOnceItIsShown)
{
    LoadSign(R"({ "type": "ClipPlayer" }, { "type": "PlayIdleAfterShowAnimation" }, { "type": "SimpleAnimation",
        "_animationClips": [ [ "Show", "instant" ], [ "Hide", "instant" ], [ "Idle", "instant" ] ] },
        { "type": "ActivitySetterBySimpleAnimationFinished", "_simpleAnimationComponent": "@Sign", "_animationType": "Hide",
          "_targets": [ "@Sign" ] })");
    GetPlayer().Play(Show);
    Run(Seconds(0.1f));
    // Idle starts inside the finished event of Show: its component listens since loading and is
    // told before the listener of LoadSign, so "started Idle" stands before "finished Show".
    EXPECT_EQ(TakeHeard(),
        "started Show, whole, stopped Show, started Idle, finished Show, whole, stopped Idle, finished Idle, ");
    GetPlayer().Play(Hide);
    Run(Seconds(0.1f));
    EXPECT_FALSE(GetObject("Sign").IsActive());
}

}
