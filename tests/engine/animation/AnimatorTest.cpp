/*
 * Plays animator graphs and clips on a small scene, a tenth of a second a frame, and checks the
 * state, the pose and the words a listener has heard. A test loads its graph through Create, which
 * builds the chip and its leaf, then sets parameters and runs frames. What is set between frames
 * takes effect in the next one. The frame that enters a state leaves its clip at 0, so two more
 * frames put it at 0.2. The listener gathers the words and the fixture's Told takes them out, so
 * an expectation sees what came since the last one.
 */
#include "engine/animation/Animator.h"

#include "engine/Transform.h"
#include "engine/animation/AnimatorNotices.h"
#include "engine/animation/ClipPlayer.h"
#include "support/SceneTest.h"

namespace Morvane::Engine {

/// Stands beside an animator and notes what it hears.
class AnimatorListener final : public Component, public IAnimatorStateEnterHandler, public IAnimatorStateExitHandler {
public:
    static void Describe(TypeBuilder<AnimatorListener>& type)
    {
        // Clips reach these by name: a track as "AnimatorListener.size", an event as
        // "OnClipEvent".
        type.Field("size", &AnimatorListener::Size).Operation("OnClipEvent", &AnimatorListener::OnClipEvent);
    }

    std::string Told;
    int Size = 1;
    std::function<void()> Reaction;

private:
    void OnStateEnter(Animator&, const AnimatorState& state) override { Tell("+" + state.Name); }
    void OnStateExit(Animator&, const AnimatorState& state) override { Tell("-" + state.Name); }
    // Gets the argument of the event, so "begun" is noted and not the name of the call.
    void OnClipEvent(const std::string& name) { Tell(name); }

    // The word is added before Reaction runs, so Reaction can decide by the whole text. A blank
    // follows the last word too, hence the blanks at the end of the expectations.
    void Tell(const std::string& word)
    {
        Told += word + " ";
        if (Reaction)
            Reaction();
    }
};
REGISTER_TYPE(AnimatorListener);

/// A chip with a leaf that its clips move, ten frames a second.
class AnimatorTest : public SceneTest {
protected:
    AnimatorTest()
    {
        Clock::SetFixedStep(0.1f);
        // The events stand out of order, yet "begun" at 0 is heard before "released" at 0.3. The
        // tests read the scale at the keys, 2 at 0.2 and 1 at 0.4, and so don't depend on the
        // curve between them.
        LoadAsset("clips/swell", R"({ "type": "Clip",
            "tracks": { "Leaf:Transform.scale": [ [0, 1, 1], [0.2, 2, 2], [0.4, 1, 1] ] },
            "events": [ { "time": 0.3, "call": "OnClipEvent", "argument": "released" },
                        { "time": 0, "call": "OnClipEvent", "argument": "begun" } ] })");
        // With "straight" the angle is 80 * 0.2 / 0.4 = 40 at 0.2, and "jump" holds 1 until 0.2
        // and is 5 from there on.
        LoadAsset("clips/turn", R"({ "type": "Clip", "loop": true,
            "tracks": { "Leaf:Transform.rotation": [ [0, 0], [0.4, 80, "straight"] ],
                        "AnimatorListener.size": [ [0, 1], [0.2, 5, "jump"] ] } })");
    }

    // Takes the inside of a graph without its braces. The graph is loaded before the object whose
    // animator names it, and _listener is set only here, so Told needs a Create before it.
    Animator& Create(const std::string& graph)
    {
        LoadAsset("graphs/chip", R"({ "type": "AnimatorGraph", )" + graph + " }");
        // The clip player stays silent until a test calls Play, otherwise its "begun" would mix
        // with the words of the animator's clips.
        Load(R"({ "name": "Chip", "children": [ { "name": "Leaf" } ], "components": [
            { "type": "AnimatorListener" }, { "type": "Animator", "graph": "graphs/chip" },
            { "type": "ClipPlayer", "clip": "clips/swell", "clips": ["clips/turn"] } ] })");
        _listener = &Get<AnimatorListener>("Chip");
        return Get<Animator>("Chip");
    }
    // Both transitions from Any wait for OnImpact, so the one that also asks for Health < 1 has to
    // stand first. Behind the other it would never get its turn.
    Animator& CreateChip()
    {
        return Create(R"(
            "parameters": { "Health": 1, "IsFalling": false, "Ratio": 0.0, "OnImpact": "trigger" },
            "states": [ { "name": "Idle" },
                { "name": "Falling" },
                { "name": "Impact", "clip": "clips/swell",
                  "behaviours": ["AnimatorStateEnterNotifier", "AnimatorStateExitNotifier"] },
                { "name": "Consuming", "clip": "clips/turn" },
                { "name": "Measured", "clip": "clips/swell", "timeParameter": "Ratio" } ],
            "transitions": [ "Any -> Consuming when OnImpact, Health < 1", "Any -> Impact when OnImpact",
                "Impact -> Idle at end", "Idle -> Falling when IsFalling", "Falling -> Idle when !IsFalling",
                "Idle -> Measured when Ratio > 0.1" ])");
    }
    void Frames(int count)
    {
        while (count-- > 0)
            RunFrame();
    }
    std::string Told() { return std::exchange(_listener->Told, {}); }
    float GetScale() { return Get<Transform>("Chip/Leaf").GetLocalScale().X; }
    float GetAngle() { return Get<Transform>("Chip/Leaf").GetLocalRotation().ToEuler().Z; }

    AnimatorListener* _listener = nullptr;
};

TEST_F(AnimatorTest, PlaysAStateAndTellsWhenItIsLeft)
{
    Animator& animator = CreateChip();
    Frames(1);
    EXPECT_TRUE(animator.SetTrigger("OnImpact"));
    EXPECT_TRUE(animator.IsInState("Idle")) << "nothing happens inside the call";
    Frames(1);
    EXPECT_TRUE(animator.IsInState("Impact"));
    EXPECT_EQ(Told(), "+Impact ");
    Frames(2);
    EXPECT_NEAR(GetScale(), 2, 1e-4f);
    EXPECT_EQ(Told(), "begun ");
    // Brings the clip from 0.2 to its end at 0.4. The event at 0.3 is told before the exit that
    // "at end" brings.
    Frames(2);
    EXPECT_TRUE(animator.IsInState("Idle"));
    EXPECT_EQ(Told(), "released -Impact ");
    EXPECT_EQ(GetScale(), 1);
}

/// Else a chip that is to grow would be seen at full size before.
TEST_F(AnimatorTest, WhatIsAskedBeforeTheFirstPictureIsSeenInIt)
{
    Animator& animator = Create(R"("parameters": { "Go": "trigger" },
        "states": [ { "name": "Idle" }, { "name": "Turned", "clip": "clips/turn" } ], "transitions": [ "Idle -> Turned when Go" ])");
    animator.SetTrigger("Go");
    Frames(1);
    EXPECT_TRUE(animator.IsInState("Turned"));
}

TEST_F(AnimatorTest, ATriggerWaitsForItsTransitionAndCanBeReset)
{
    Animator& animator = Create(R"("parameters": { "Go": "trigger", "IsReady": false },
        "states": [ { "name": "A" }, { "name": "B" } ],
        "transitions": [ "A -> B when Go, IsReady", "B -> A when Go" ])");
    animator.SetTrigger("Go");
    // IsReady is still false, so the trigger has to stay set through these frames instead of
    // lapsing after one.
    Frames(3);
    EXPECT_TRUE(animator.IsInState("A"));
    animator.SetBool("IsReady", true);
    // The second frame gives "B -> A when Go" its chance: were the trigger still set, the chip
    // would be back in A.
    Frames(2);
    EXPECT_TRUE(animator.IsInState("B")) << "used up, so it doesn't go back at once";
    animator.SetTrigger("Go");
    animator.ResetTrigger("Go");
    Frames(2);
    EXPECT_TRUE(animator.IsInState("B"));
}

TEST_F(AnimatorTest, TheFirstTransitionThatCanBeTakenIsTaken)
{
    Animator& animator = CreateChip();
    Frames(1);
    animator.SetInteger("Health", 0);
    animator.SetTrigger("OnImpact");
    Frames(1);
    EXPECT_TRUE(animator.IsInState("Consuming"));
    Frames(2);
    EXPECT_NEAR(GetAngle(), 40, 1e-3f);
    EXPECT_EQ(_listener->Size, 5);
    // Six frames after the entry, 0.6 / 0.4 makes 1.5 rounds, and the pose is that of 0.2 again.
    Frames(4);
    EXPECT_NEAR(animator.GetNormalizedTime(), 1.5f, 1e-4f) << "rounds are counted";
    EXPECT_NEAR(GetAngle(), 40, 1e-3f);
    animator.SetSpeed(0);
    Frames(2);
    EXPECT_NEAR(animator.GetNormalizedTime(), 1.5f, 1e-4f);
}

TEST_F(AnimatorTest, FadesFromOnePoseToAnotherAndIsMeanwhileInTheOldState)
{
    Animator& animator = Create(R"("parameters": { "IsOn": false },
        "states": [ { "name": "Off" },
                    { "name": "On", "clip": "clips/swell", "behaviours": ["AnimatorStateEnterNotifier"] } ],
        "transitions": [ "Off -> On when IsOn over 0.4" ])");
    Frames(1);
    animator.SetBool("IsOn", true);
    // The fade begins in the first of these frames and is 0.2 of 0.4 in after the third. The new
    // clip runs along and stands at 2, the old pose at 1, so the mix is 1 + (2 - 1) * 0.5 = 1.5.
    Frames(3);
    EXPECT_EQ(Told(), "+On begun ");
    EXPECT_TRUE(animator.IsInState("Off"));
    EXPECT_EQ(animator.GetNextState()->Name, "On");
    EXPECT_NEAR(GetScale(), 1.5f, 1e-4f) << "half the way to 2";
    Frames(2);
    EXPECT_TRUE(animator.IsInState("On"));
}

TEST_F(AnimatorTest, AParameterCanBeThePlaceInTheClip)
{
    Animator& animator = CreateChip();
    Frames(1);
    // This meets Ratio > 0.1 and is also the place in the clip: 0.5 * 0.4 = 0.2, where the scale
    // is 2. Further frames don't move it on.
    animator.SetFloat("Ratio", 0.5f);
    Frames(3);
    EXPECT_NEAR(GetScale(), 2, 1e-4f);
    animator.SetFloat("Ratio", 1);
    Frames(1);
    EXPECT_NEAR(GetScale(), 1, 1e-4f);
}

TEST_F(AnimatorTest, SwitchedOffItRestsAndAfterItsObjectWasInactiveItBeginsAnew)
{
    Animator& animator = CreateChip();
    SceneObject& chip = animator.GetObject();
    Frames(1);
    animator.SetInteger("Health", 3);
    animator.SetTrigger("OnImpact");
    Frames(3);
    animator.SetEnabled(false);
    EXPECT_FALSE(animator.SetTrigger("OnImpact"));
    Frames(5);
    EXPECT_NEAR(GetScale(), 2, 1e-4f) << "it keeps its pose";
    animator.SetEnabled(true);
    Frames(1);
    EXPECT_TRUE(animator.IsInState("Impact"));
    EXPECT_EQ(animator.GetInteger("Health"), 3);

    // Drops what was heard so far, so that the expectation below shows the silence of the restart
    // alone.
    Told();
    chip.SetActive(false);
    chip.SetActive(true);
    Frames(1);
    EXPECT_TRUE(animator.IsInState("Idle"));
    EXPECT_EQ(GetScale(), 1);
    // The value from the graph again, not the 3 set above.
    EXPECT_EQ(animator.GetInteger("Health"), 1);
    EXPECT_EQ(Told(), "") << "nobody hears that the state was left";

    animator.SetKeepingState(true);
    animator.SetTrigger("OnImpact");
    Frames(2);
    chip.SetActive(false);
    chip.SetActive(true);
    Frames(1);
    EXPECT_TRUE(animator.IsInState("Impact"));
}

TEST_F(AnimatorTest, AListenerMaySetATriggerOrSwitchTheObjectOff)
{
    Animator& animator = CreateChip();
    Frames(1);
    // The first test compares the whole text, so only the first "begun" sets the trigger. The
    // second finds a longer text, and the clip can run on to "released". No "-Impact" follows
    // that, as the object is inactive by then.
    _listener->Reaction = [&] {
        if (_listener->Told == "+Impact begun ")
            animator.SetTrigger("OnImpact");
        if (_listener->Told.ends_with("released "))
            animator.GetObject().SetActive(false);
    };
    animator.SetTrigger("OnImpact");
    Frames(12);
    // On the way from Impact to itself the new entry is told before the old exit.
    EXPECT_EQ(Told(), "+Impact begun +Impact -Impact begun released ") << "a trigger also leads back to the same state";
}

TEST_F(AnimatorTest, MissingContentKeepsNobodyWaiting)
{
    Animator& animator = Create(R"("parameters": { "Go": "trigger" },
        "states": [ { "name": "Idle" },
                    { "name": "Gone", "clip": "clips/lost", "behaviours": ["AnimatorStateExitNotifier"] } ],
        "transitions": [ "Idle -> Gone when Go", "Gone -> Idle at end", "Idle -> Away when Go" ])");
    // Taking the entries from loading here leaves only those of the calls below to be counted at
    // the end.
    const auto loading = Log.Take();
    EXPECT_EQ(loading.back(), "\"Idle -> Away when Go\": there is no state \"Away\"");
    Frames(1);
    animator.SetTrigger("Go");
    Frames(1);
    EXPECT_TRUE(animator.IsInState("Gone")) << "for those who look once a frame";
    // Without its clip the state is at its end at once, yet it lasts the frame checked above
    // before "at end" leads away.
    Frames(1);
    EXPECT_EQ(Told(), "-Gone ");

    EXPECT_FALSE(animator.SetTrigger("Jump"));
    EXPECT_FALSE(animator.SetTrigger("Jump"));
    EXPECT_FALSE(animator.SetBool("Go", true));
    // Waiting for what can't come is over at once, for an unknown state as for no animator. "Gone"
    // exists but isn't the current state, so there the waiter has to wait.
    EXPECT_TRUE(Reached(animator, "Nowhere").await_ready());
    EXPECT_TRUE(Reached(nullptr, "Nowhere").await_ready());
    EXPECT_FALSE(Reached(animator, "Gone").await_ready());
    EXPECT_EQ(Log.Take().size(), 3) << "each is told once";
}

TEST_F(AnimatorTest, AClipPlayerPlaysOneClipAfterTheOther)
{
    Create(R"("states": [ { "name": "Idle" } ])");
    auto& player = Get<ClipPlayer>("Chip");
    EXPECT_FALSE(player.Play("lost"));
    EXPECT_TRUE(player.Play());
    player.Queue(player.Find("turn"));
    // The player needs no frame for entering: after two frames the clip is already at 0.2.
    Frames(2);
    EXPECT_NEAR(GetScale(), 2, 1e-4f);
    // The first clip ends at 0.4 and the queued one begins in that frame, so two more frames put
    // it at 0.2 and the angle at 40.
    Frames(2);
    EXPECT_EQ(Told(), "begun released ");
    EXPECT_EQ(player.GetPlaying(), player.Find("turn"));
    Frames(2);
    EXPECT_NEAR(GetAngle(), 40, 1e-3f);
    player.GetObject().SetActive(false);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(AnimatorTest, ABrokenTrackIsReportedAndTheOthersMove)
{
    // The first track names no field, and the second has its keys backwards in time. Two of the
    // three tracks are kept although the log gets two entries, so an entry needn't cost a track.
    const Clip& clip = LoadAsset<Clip>("clips/broken", R"({ "type": "Clip", "tracks": { "Transform": [ [0, 1] ],
        "Leaf:Transform.scale.x": [ [0.2, 1], [0.1, 2] ], "Leaf:Transform.position": [ [0, 3, 1], [1, 3, 2] ] } })");
    EXPECT_EQ(Log.Take().size(), 2);
    EXPECT_EQ(clip.GetTracks().size(), 2);
    EXPECT_EQ(clip.GetLength(), 1);
}

}
