#include "engine/fsm/Fsm.h"
#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "support/LogWatch.h"

namespace Morvane::Engine {

namespace {

    std::string told;

}

/// Notes when it is entered and left, and does what its word says.
class TellingStep final : public FsmStep {
public:
    static void Describe(TypeBuilder<TellingStep>& type) { type.Field("word", &TellingStep::Word); }

    using FsmStep::Finish;

    std::string Word;

private:
    void OnEnter() override
    {
        told += "+" + Word + " ";
        if (Word == "instant")
            Finish();
        if (Word == "slow")
            FinishAfter(Wait());
        if (Word == "broken")
            throw InvalidOperationError("No pet");
        if (Word == "sender") {
            GetMachine().SendEvent("Go");
            Finish();
        }
        if (Word == "changer")
            GetMachine().SetState("B");
    }
    void OnExit() override { told += "-" + Word + " "; }

    Routine Wait() { co_await Seconds(0.3f); }
};
REGISTER_TYPE(TellingStep);

class FsmTest : public testing::Test {
protected:
    FsmTest() { Clock::SetFixedStep(0.1f); }
    ~FsmTest() override { Clock::SetFixedStep({}); }

    static FsmState State(std::string name, const std::vector<std::string>& steps, std::string finished = {},
        std::vector<std::pair<std::string, std::string>> on = {})
    {
        FsmState state { std::move(name), {}, { std::move(on) }, std::move(finished) };
        for (const auto& word : steps) {
            state.Steps.emplace_back(TypeOf<TellingStep>());
            static_cast<TellingStep&>(*state.Steps.back()).Word = word;
        }
        return state;
    }
    Fsm& Create(std::vector<FsmState> states)
    {
        auto object = std::make_unique<SceneObject>("Machine");
        Fsm& machine = object->Add<Fsm>();
        static_cast<FsmStates*>(machine.GetType().FindField("states")->GetAddress(&machine))->All = std::move(states);
        SceneObject::Place(std::move(object));
        return machine;
    }
    void Frames(int count)
    {
        while (count-- > 0)
            _world.Frame();
    }
    static std::string Told() { return std::exchange(told, {}); }

    LogWatch _log;
    World _world;
};

TEST_F(FsmTest, GoesOnWhenAllStepsHaveFinished)
{
    Fsm& machine =
        Create({ State("A", { "instant", "slow" }, "B"), State("B", { "instant" }, "C"), State("C", { "last" }) });
    EXPECT_EQ(Told(), "") << "not before its first update";
    Frames(2);
    EXPECT_EQ(Told(), "+instant +slow ");
    Frames(3);
    EXPECT_EQ(Told(), "-instant -slow +instant -instant +last ") << "a state that is done at once costs no frame";
    EXPECT_FALSE(machine.IsFinished());
    machine.GetSteps<TellingStep>().back()->Finish();
    EXPECT_TRUE(machine.IsFinished());
}

TEST_F(FsmTest, EventsComeInOrderBeforeFinishedSteps)
{
    Fsm& machine = Create({ State("Idle", {}, {}, { { "Start", "A" } }),
        State("A", { "sender" }, "B", { { "Go", "C" } }), State("B", { "B" }), State("C", { "C" }) });
    machine.SendEvent("Go"); // nobody listens there
    machine.SendEvent("Start");
    EXPECT_EQ(Told(), "") << "never inside the call";
    Frames(1);
    EXPECT_EQ(Told(), "+sender -sender +C ") << "also those from before the start";
}

TEST_F(FsmTest, AStateSetWhileItIsOffIsEnteredWhenItIsSwitchedOn)
{
    Fsm& machine = Create({ State("A", { "A" }), State("B", { "B" }) });
    machine.GetObject().SetActive(false);
    machine.SetState("B");
    EXPECT_EQ(Told(), "");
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
    Create({ State("A", { "changer", "second" }), State("B", { "B" }) });
    Frames(1);
    EXPECT_EQ(Told(), "+changer +second -changer -second +B ");
}

TEST_F(FsmTest, NeitherABrokenStepNorACircleHoldsUpTheGame)
{
    Fsm& machine = Create({ State("A", { "broken" }, "B"), State("B", { "instant" }, "A") });
    Frames(1);
    EXPECT_EQ(Told(), "+broken -broken +instant -instant +broken ");
    EXPECT_EQ(_log.Take(), std::vector<std::string>({ "No pet", "No pet" }));
    EXPECT_EQ(machine.GetState()->Name, "A");
}

TEST_F(FsmTest, ACopyHasStepsOfItsOwn)
{
    Fsm& original = Create({ State("A", { "one" }) });
    SceneObject& copy = SceneObject::Place(original.GetObject().Clone());
    const auto step = copy.Get<Fsm>()->GetSteps<TellingStep>().front();
    step->Word = "two";
    Frames(1);
    EXPECT_EQ(Told(), "+one +two ");
    EXPECT_EQ(&step->GetOwner(), &copy);
}

}
