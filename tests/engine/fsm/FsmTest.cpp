/*
 * Runs state machines written as JSON and compares a log of what their steps did. A TellingStep
 * notes "+word" when entered and "-word" when left, and its word also picks how it behaves, so
 * each scenario needs only data. Told returns the log and empties it, so a check sees just what
 * happened since the last one. The fixture's fixed step of 0.1 seconds makes frame counts
 * predictable.
 */
#include "engine/fsm/Fsm.h"

#include "support/SceneTest.h"

namespace Morvane::Engine {

// Both are shared by the tests of this file, so text left in the log by one test would turn up in
// the next one's check.
static std::string told;
static Event<> knocked;

/// Notes when it is entered and left, and does what its word says.
class TellingStep final : public FsmStep {
public:
    static void Describe(TypeBuilder<TellingStep>& type)
    {
        type.Field("word", &TellingStep::Word).Field("target", &TellingStep::Target);
    }

    using FsmStep::Finish;

    std::string Word = "instant";
    Ref<SceneObject> Target;

private:
    // A word without a branch here, such as "last", leaves the step unfinished, so its state lasts
    // until something else ends it.
    void OnEnter() override
    {
        told += "+" + Word + " ";
        if (Word == "instant")
            Finish();
        if (Word == "slow")
            FinishAfter(Wait());
        if (Word == "broken")
            throw InvalidOperationError("No pet");
        // Sending and finishing in one go leaves the machine with two reasons to move on, which
        // shows which of them goes first.
        if (Word == "sender") {
            GetMachine().SendEvent("Go");
            Finish();
        }
        // WhileEntered ties the listener to the stay in the state, so nothing has to be removed in
        // OnExit.
        if (Word == "listener")
            knocked.Add(WhileEntered(this), &TellingStep::OnKnocked);
        if (Word == "changer")
            GetMachine().SetState("B");
    }
    void OnExit() override { told += "-" + Word + " "; }
    void OnKnocked() { told += "knock "; }

    // Three frames at the fixture's step.
    Routine Wait() { co_await Seconds(0.3f); }
};
REGISTER_TYPE(TellingStep);

class FsmTest : public SceneTest {
protected:
    FsmTest() { Clock::SetFixedStep(0.1f); }

    Fsm& Create(const std::string& states)
    {
        Load(R"({ "name": "Machine", "components": [ { "type": "Fsm", "states": [ )" + states + " ] } ] }");
        return Get<Fsm>("Machine");
    }
    void Frames(int count)
    {
        while (count-- > 0)
            RunFrame();
    }
    static std::string Told() { return std::exchange(told, {}); }
};

TEST_F(FsmTest, GoesOnWhenAllStepsHaveFinished)
{
    Fsm& machine = Create(R"(
        { "name": "A", "steps": [ "TellingStep", { "type": "TellingStep", "word": "slow" } ], "finished": "B" },
        { "name": "B", "steps": [ "TellingStep" ], "finished": "C" },
        { "name": "C", "steps": [ { "type": "TellingStep", "word": "last" } ] })");
    EXPECT_EQ(Told(), "") << "not before its first update";
    Frames(2);
    EXPECT_EQ(Told(), "+instant +slow ");
    // The slow step holds A although its neighbour is long done. Once it ends, A is left, B is
    // entered and left, and C is entered, all within these frames.
    Frames(3);
    EXPECT_EQ(Told(), "-instant -slow +instant -instant +last ") << "a state that is done at once costs no frame";
    EXPECT_FALSE(machine.IsFinished());
    // "last" does not end by itself. C names no state to follow, so finishing its only step
    // finishes the machine.
    machine.GetSteps<TellingStep>().back()->Finish();
    EXPECT_TRUE(machine.IsFinished());
}

TEST_F(FsmTest, AStepHearsOnlyUntilItsStateIsLeft)
{
    Fsm& machine = Create(R"(
        { "name": "A", "steps": [ { "type": "TellingStep", "word": "listener" } ] }, { "name": "B", "steps": [] })");
    Frames(1);
    knocked.Raise();
    machine.SetState("B");
    // This knock falls into state B and is lost. Entering A again gives one listener and not two,
    // so the third knock is told once.
    knocked.Raise();
    machine.SetState("A");
    knocked.Raise();
    EXPECT_EQ(Told(), "+listener knock -listener +listener knock ");
}

TEST_F(FsmTest, EventsComeInOrderBeforeFinishedSteps)
{
    Fsm& machine = Create(R"(
        { "name": "Idle", "on": { "Start": "A" } },
        { "name": "A", "steps": [ { "type": "TellingStep", "word": "sender" } ], "on": { "Go": "C" }, "finished": "B" },
        { "name": "B", "steps": [ { "type": "TellingStep", "word": "B" } ] },
        { "name": "C", "steps": [ { "type": "TellingStep", "word": "C" } ] })");
    machine.SendEvent("Go"); // nobody listens there
    machine.SendEvent("Start");
    EXPECT_EQ(Told(), "") << "never inside the call";
    // In this one frame Idle drops the early "Go" and "Start" leads to A. There the sender sends a
    // new "Go" and finishes; the event is served first, so C follows and B is never entered.
    Frames(1);
    EXPECT_EQ(Told(), "+sender -sender +C ") << "also those from before the start";
}

// Neither step finishes by itself, so the state changes only when a test says so.
static constexpr const char* TwoStates = R"(
    { "name": "A", "steps": [ { "type": "TellingStep", "word": "A" } ] },
    { "name": "B", "steps": [ { "type": "TellingStep", "word": "B" } ] })";

TEST_F(FsmTest, AStateSetWhileItIsOffIsEnteredWhenItIsSwitchedOn)
{
    Fsm& machine = Create(TwoStates);
    machine.GetObject().SetActive(false);
    machine.SetState("B");
    EXPECT_EQ(Told(), "");
    // Switching on enters the waiting state at once, without a frame in between.
    machine.GetObject().SetActive(true);
    EXPECT_EQ(Told(), "+B ");
    machine.SetState("B");
    Frames(2);
    EXPECT_EQ(Told(), "") << "it is there already, and the first state does not follow";
    machine.SetState("A");
    EXPECT_EQ(Told(), "-B +A ");
    EXPECT_THROW(machine.SetState("Z"), KeyNotFoundError);
    machine.GetObject().DestroyNow();
    EXPECT_EQ(Told(), "") << "nobody leaves a state by dying";
}

TEST_F(FsmTest, AStepMayAskForAnotherStateWhileItIsEntered)
{
    // The change asked for by the first step waits until the second one has been entered too, so
    // each "+" has its "-" before B begins.
    Create(R"({ "name": "A", "steps": [ { "type": "TellingStep", "word": "changer" }, "TellingStep" ] },
              { "name": "B", "steps": [ { "type": "TellingStep", "word": "B" } ] })");
    Frames(1);
    EXPECT_EQ(Told(), "+changer +instant -changer -instant +B ");
}

TEST_F(FsmTest, NeitherABrokenStepNorACircleHoldsUpTheGame)
{
    // A step that throws is logged and counts as finished, so A leads to B and B back to A. The
    // circle stops for this frame once A has been entered again, which is why "No pet" is logged
    // twice.
    Fsm& machine = Create(R"(
        { "name": "A", "steps": [ { "type": "TellingStep", "word": "broken" } ], "finished": "B" },
        { "name": "B", "steps": [ "TellingStep" ], "finished": "A" })");
    Frames(1);
    EXPECT_EQ(Told(), "+broken -broken +instant -instant +broken ");
    EXPECT_EQ(Log.Take(), std::vector<std::string>({ "No pet", "No pet" }));
    EXPECT_TRUE(machine.GetState()->Name == "A");
}

TEST_F(FsmTest, ACopyHasStepsOfItsOwn)
{
    Fsm& original =
        Create(R"({ "name": "A", "steps": [ { "type": "TellingStep", "word": "one", "target": "@Machine" } ] })");
    SceneObject& copy = SceneObject::Place(original.GetObject().Clone());
    // The word is changed on the copy's step only. The original still tells "one", and the copy's
    // "@Machine" points to the copy.
    const auto step = copy.Get<Fsm>()->GetSteps<TellingStep>().front();
    step->Word = "two";
    Frames(1);
    EXPECT_EQ(Told(), "+one +two ");
    EXPECT_EQ(&step->GetOwner(), &copy);
    EXPECT_EQ(step->Target, &copy);
}

TEST_F(FsmTest, WhatLeadsNowhereIsReportedAndLeftOut)
{
    Fsm& machine =
        Create(R"({ "name": "Intro", "steps": [ "TelingStep" ], "on": { "Skip": "Ende" }, "finished": "Outro" },
                             { "name": "End", "on": { "Again": "Into" } })");
    // One error is for the unknown class and one for each of "Ende", "Outro" and "Into". Intro is
    // left with no step to wait for and no state to go to, so one frame finishes the machine.
    const auto errors = Log.Take();
    ASSERT_EQ(errors.size(), 4);
    EXPECT_TRUE(errors.back().starts_with("test:2: state \"End\" leads to")) << errors.back();
    Frames(1);
    EXPECT_TRUE(machine.IsFinished());
}

}
