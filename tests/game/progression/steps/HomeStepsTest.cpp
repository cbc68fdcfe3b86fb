/*
 * Runs activity steps inside a state machine written as text and checks what they do at home.
 * PlaySteps gives each step a numbered state that leads to the next one when it finishes, so a
 * test can ask with IsIn how far the activity has come. BreakOff ends an activity before the next
 * round of a loop plays another.
 */
#include "engine/animation/Animator.h"
#include "game/services/adverts/DesktopAdverts.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

/// Machines at home that use its curtains, its pet and the player's things.
class HomeStepsTest : public CareGameTest {
protected:
    /// Each step is a state of its own.
    void PlaySteps(const std::vector<std::string>& steps)
    {
        // Two steps make the states Idle, 0, 1 and End, where 0 finishes into 1 and 1 into End. At
        // least one step is needed, for Play leads to "0".
        std::string states = R"({ "name": "Idle", "on": { "Play": "0" } })";
        for (size_t i = 0; i < steps.size(); ++i)
            states += R"(, { "name": ")" + std::to_string(i) + R"(", "finished": ")" +
                (i + 1 == steps.size() ? "End" : std::to_string(i + 1)) + R"(", "steps": [ { )" + steps[i] + " } ] }";
        LoadAsset("steps",
            R"({ "type": "Template", "object": { "name": "Activity", "components": [
            { "type": "FSMLifetimeHandler" }, { "type": "Fsm", "states": [ )" +
                states + R"(, { "name": "End" } ] } ] } })");
        Play("steps");
    }
};

TEST_F(HomeStepsTest, ThePetTurnsBehindTheCurtains)
{
    PlaySteps({ R"("type": "ActivityActionShowCameraCurtains")",
        R"("type": "ActivityActionPetRotate", "rotation": [0, 90, 0], "rotationTime": 0.5)",
        R"("type": "ActivityActionHideCameraCurtains")" });
    const auto& curtains = Get<Engine::Animator>("Main/Curtains");
    // Read before any time runs, so the pet has not begun to turn.
    const float before = GetPet().GetTransform().GetRotation().ToEuler().Y;
    // The checks come at 0.2, 0.7 and 2.2 seconds: curtains still closing, pet turning behind
    // them, all over. Slower or faster curtains would upset the first two.
    Run(Seconds(0.2f));
    EXPECT_TRUE(IsIn("0"));
    Run(Seconds(0.5f));
    EXPECT_TRUE(IsIn("1"));
    EXPECT_TRUE(curtains.IsInState("Shown"));
    Run(Seconds(1.5f));
    EXPECT_TRUE(IsIn("End"));
    EXPECT_TRUE(curtains.IsInState("Hidden"));
    EXPECT_NEAR(GetPet().GetTransform().GetRotation().ToEuler().Y, before + 90, 0.5f);
}

TEST_F(HomeStepsTest, AStepLastsAsLongAsTheAdvertThatItShows)
{
    const auto adverts = Find<IAdverts>("scenes/home");
    for (const bool isReady : { false, true }) {
        // The cast is to a reference, so it throws if other adverts are bound.
        dynamic_cast<DesktopAdverts&>(*adverts).Follow({ .IsInterstitialReady = isReady });
        PlaySteps({ R"("type": "ActivityActionInterstitialAd", "_adPlacement": "level-complete")" });
        Run(Seconds(0.1f));
        // With no advert ready the step is over at once; with one it is still waiting.
        EXPECT_EQ(IsIn("End"), !isReady);
        Run(Seconds(8));
        EXPECT_TRUE(IsIn("End"));
        BreakOff();
    }
}

TEST_F(HomeStepsTest, ATutorialGivesWhatItNeeds)
{
    struct Case {
        const char* Step;
        int Target;
        int Coins;
    };
    // The order matters, since each case starts with the coins the last one left. Setting 5 and
    // then 3 also lowers the count; the default of 7 leaves those 3 alone, but fills up to 7 once
    // the count has been set to 0.
    for (const auto& [step, target, coins] : { Case { "SetCountedItemAction", 5, 5 },
             Case { "SetCountedItemAction", 3, 3 }, Case { "DefaultSetCountedItemAction", 7, 3 },
             Case { "SetCountedItemAction", 0, 0 }, Case { "DefaultSetCountedItemAction", 7, 7 } }) {
        PlaySteps({ R"("type": ")" + std::string(step) + R"(", "countedItem": "items/Coins", "targetValue": )" +
            std::to_string(target) });
        Run(Seconds(0.1f));
        EXPECT_EQ(GetItem("Coins").GetShownCount(), coins) << step << " " << target;
        BreakOff();
    }
}

}
