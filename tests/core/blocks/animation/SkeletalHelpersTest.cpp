/*
 * Checks small helpers around skeletal figures, animators and particles: callbacks for clips and
 * their events, a condition for being active, removal of finished effects, an animator's state
 * across switching off, and a sound for the first particles. The scenes wire callbacks to
 * EventProvider components, whose EventFired is counted. The runs are placed just before and just
 * after the times written in the clips, so those numbers belong together.
 */
#include "core/blocks/EventProvider.h"
#include "core/blocks/activity/SkeletonAnimationStaticActivityCondition.h"
#include "core/blocks/animation/SkeletalEventsTrigger.h"
#include "core/blocks/sound/ParticleAudioEffect.h"
#include "engine/animation/Animator.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class SkeletalHelpersTest : public InjectedSceneTest {
protected:
    SkeletalHelpersTest()
    {
        LoadAsset("dog", R"({ "type": "Rig", "mix": 0.2, "parts": [ { "name": "body" } ], "clips": {
            "bark": { "length": 0.5, "events": [ { "time": 0.3, "call": "OnEventOccured", "argument": "woof" } ] },
            "pant": { "length": 0.5, "loop": true } } })");
    }
    // Call("Woof") gives a list with one call of FireEvent on "@/Woof:EventProvider", so each
    // callback can be counted on a child object of its own.
    static std::string Call(const std::string& target)
    {
        return R"([ { "target": "@/)" + target + R"(:EventProvider", "call": "FireEvent" } ])";
    }
};

TEST_F(SkeletalHelpersTest, AFigureTellsWhatItDoes)
{
    Load(R"({ "name": "Dog", "components": [ { "type": "Skeleton", "rig": "dog" }, { "type": "SkeletonPlayer" },
        { "type": "SkeletalEventsTrigger",
          "_events": [ { "_skeletalEventName": "woof", "_occuredCallback": )" +
        Call("Woof") + R"( } ],
          "_animations": [ { "_skeletalAnimationName": "bark", "_startedCallback": )" +
        Call("Start") + R"(, "_endedCallback": )" + Call("End") + R"( } ] } ],
        "children": [ { "name": "Woof", "components": [ { "type": "EventProvider" } ] }, { "name": "Start", "components": [ { "type": "EventProvider" } ] },
            { "name": "End", "components": [ { "type": "EventProvider" } ] } ] })");
    const Counter woofs(Get<EventProvider>("Dog/Woof").EventFired);
    const Counter starts(Get<EventProvider>("Dog/Start").EventFired);
    const Counter ends(Get<EventProvider>("Dog/End").EventFired);
    auto& player = Get<Engine::SkeletonPlayer>("Dog");
    player.Play("bark");
    // The callback comes within Play, without a frame in between.
    EXPECT_EQ(starts, 1);
    // Beyond the event at 0.3 seconds, but short of the clip's end at 0.5.
    Run(Seconds(0.4f));
    EXPECT_EQ(woofs, 1);
    EXPECT_EQ(ends, 0);
    Run(Seconds(0.2f));
    EXPECT_EQ(ends, 1);

    player.Play("bark");
    player.Play("pant");
    // The second bark ends as soon as another clip takes its place, long before its 0.5 seconds
    // are over.
    EXPECT_EQ(ends, 2) << "broken off";
    Get<SkeletalEventsTrigger>("Dog").SetEnabled(false);
    player.Play("bark");
    Run(Seconds(0.6f));
    EXPECT_EQ(starts, 2);
    // Still the one from the first bark: the second was broken off before its event, and the third
    // played while the trigger was disabled.
    EXPECT_EQ(woofs, 1);
}

TEST_F(SkeletalHelpersTest, AFigureStandsStillWhenNothingPassesIntoAnythingAnyMore)
{
    Load(R"({ "name": "Dog", "components": [ { "type": "Skeleton", "rig": "dog" }, { "type": "SkeletonPlayer" },
        { "type": "SkeletalEventsTrigger" }, { "type": "SkeletonAnimationStaticActivityCondition" } ] })");
    RunFrame();
    const auto& condition = Get<SkeletonAnimationStaticActivityCondition>("Dog");
    auto& player = Get<Engine::SkeletonPlayer>("Dog");
    EXPECT_FALSE(condition.ShouldBeActive());
    player.Play("pant");
    // Four times the length of the clip: a looping one keeps the condition true.
    Run(Seconds(2));
    EXPECT_TRUE(condition.ShouldBeActive()) << "it goes on";
    player.Play("bark");
    Run(Seconds(0.4f));
    EXPECT_TRUE(condition.ShouldBeActive());
    // Now 0.7 seconds after Play, so the clip of 0.5 has ended and nothing moves any more.
    Run(Seconds(0.3f));
    EXPECT_FALSE(condition.ShouldBeActive());
    player.Play("pant");
    player.SetEnabled(false);
    RunFrame();
    EXPECT_FALSE(condition.ShouldBeActive()) << "switched off";
}

TEST_F(SkeletalHelpersTest, AnEffectGoesWithItsFiguresAlsoWhenItWasHiddenMeanwhile)
{
    for (const bool isHidden : { false, true }) {
        const Engine::Ref effect(Load(R"({ "components": [
            { "type": "SkeletalAnimationsFinishNotifier" }, { "type": "DestroyerBySkeletalAnimationsFinish" } ],
            "children": [ { "components": [ { "type": "Skeleton", "rig": "dog" },
                { "type": "SkeletonPlayer", "clip": "pant", "playOnWake": true } ] } ] })"));
        Run(Seconds(0.3f));
        // The clip loops, but one pass of 0.5 seconds counts as finished: the effect is there at
        // 0.3 and gone at 0.9.
        EXPECT_TRUE(effect);
        if (isHidden) {
            // Off and on again within one frame. The effect must still find its end afterwards,
            // and the 0.6 seconds suffice even if the clip starts from its beginning.
            effect->SetActive(false);
            effect->SetActive(true);
        }
        Run(Seconds(0.6f));
        EXPECT_FALSE(effect) << isHidden;
    }
}

TEST_F(SkeletalHelpersTest, AnAnimatorGoesOnWhereItWas)
{
    LoadAsset("mood",
        R"({ "type": "AnimatorGraph", "parameters": { "IsHappy": false }, "states": [ { "name": "Calm" }, { "name": "Happy" } ],
        "transitions": [ "Calm -> Happy when IsHappy" ] })");
    for (const bool isPreserved : { false, true }) {
        auto& dog = Load(R"({ "name": "Dog", "components": [ { "type": "Animator", "graph": "mood" })" +
            std::string(isPreserved ? R"(, { "type": "AnimatorStatePreserver" })" : "") + " ] }");
        const auto animator = dog.Get<Engine::Animator>();
        animator->SetBool("IsHappy", true);
        RunFrame();
        RunFrame();
        dog.SetActive(false);
        dog.SetActive(true);
        RunFrame();
        // The graph has no way back from Happy, so leaving it can only come from the switching
        // off. Only the preserver brings the state back.
        EXPECT_EQ(animator->IsInState("Happy"), isPreserved);
        // Both passes use the name Dog, so the first is destroyed at once, before the second is
        // loaded.
        dog.DestroyNow();
    }
}

TEST_F(SkeletalHelpersTest, ASoundComesWithTheFirstParticles)
{
    Load(
        R"({ "name": "Sparks", "components": [ { "type": "EventProvider" }, { "type": "ParticleSystem", "playOnWake": true, "delay": 0.3 },
        { "type": "ParticleAudioEffect", "_particleAnimationStart": [ { "target": "@:EventProvider", "call": "FireEvent" } ] } ] })");
    const Counter sounds(Get<EventProvider>("Sparks").EventFired);
    Run(Seconds(0.2f));
    GetObject("Sparks").SetActive(false);
    // Time spent hidden must not count towards the delay of 0.3 seconds.
    Run(Seconds(0.2f));
    EXPECT_EQ(sounds, 0);
    GetObject("Sparks").SetActive(true);
    Run(Seconds(0.2f));
    // The system was active for 0.2 seconds before and 0.2 after the break, more than the delay in
    // sum. The silence shows that the delay begins anew; 0.4 seconds after the return the sound
    // has come, once.
    EXPECT_EQ(sounds, 0);
    Run(Seconds(0.2f));
    EXPECT_EQ(sounds, 1);
}

}
