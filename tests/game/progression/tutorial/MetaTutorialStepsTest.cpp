/*
 * Checks tutorial steps that point a hand at something and lock all other input until the player
 * has responded. The fixture loads the services and then a bell that is registered under an id;
 * Begin runs one step in a small state machine against that bell. Tests raise the bell's events
 * themselves and watch the machine, the hand and the lock.
 */
#include "core/app/controls/InputLockSystem.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/fsm/Fsm.h"
#include "engine/input/Pointers.h"
#include "engine/input/TapGesture.h"
#include "engine/ui/Button.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Game {

/// A hand points at a bell, which can be pressed and tapped; nothing else can be touched meanwhile.
class MetaTutorialStepsTest : public InjectedSceneTest {
protected:
    MetaTutorialStepsTest()
    {
        Provide<Core::InputLockSystem, Core::TransformLookupSystem, Core::TransformLookupContextRegistrator,
            Core::DataVariablesManager>();
        // The ids and the hand must be registered before the bell and the step refer to them.
        LoadAsset("places/bell", R"({ "type": "TransformLookupId" })");
        LoadAsset("hand", R"({ "type": "Template", "object": { "name": "Hand" } })");
        Load(
            R"({ "name": "Services", "components": [ { "type": "InputLockSystem" }, { "type": "TransformLookupSystem" },
            { "type": "TransformLookupContextRegistrator" }, { "type": "DataVariablesManager" } ] })");
        // The bell has both a button and a tap gesture, so it serves either kind of step.
        Load(
            R"({ "name": "Bell", "components": [ { "type": "RectTransform" }, { "type": "Image" }, { "type": "Button" },
            { "type": "TapGesture" }, { "type": "TransformLookupRegistrator", "_id": "places/bell" } ] })");
    }

    // The last argument is the name of the field that takes the bell's id: "_buttonId" for a
    // press, "_tapGestureId" for a tap. The machine that is returned lives only as long as the
    // Tutorial object.
    Engine::Fsm& Begin(const std::string& step, const std::string& asset, const std::string& target)
    {
        LoadAsset("step",
            R"({ "type": ")" + asset + R"(", "_tutorialTemplate": "hand", "_parentId": "places/bell",
            "_lockInput": true, ")" +
                target + R"(": "places/bell" })");
        auto& machine =
            Load(R"({ "name": "Tutorial", "components": [ { "type": "FSMLifetimeHandler" }, { "type": "Fsm", "states": [
            { "name": "Wait", "finished": "End", "steps": [ { "type": ")" +
                step + R"(", "Asset": "step" } ] }, { "name": "End" } ] } ] })");
        Run(Seconds(0.2f));
        return *machine.Get<Engine::Fsm>();
    }
    // The hand is looked for under the bell because the asset names it as the parent.
    bool IsPointing() { return GetObject("Bell").FindChild("Hand"); }
    // The lock shows as somebody's exclusive hold on the pointers.
    bool IsLocked() const { return World->GetSystem<Engine::Pointers>().HasExclusive(); }
};

TEST_F(MetaTutorialStepsTest, TheHandAndTheLockGoWhenTheButtonIsPressed)
{
    const auto& machine = Begin("WaitForButtonPressAction", "MetaWaitForButtonPressAsset", "_buttonId");
    EXPECT_TRUE(IsPointing());
    EXPECT_TRUE(IsLocked());
    // Raised on the button itself, so no pointer has to get past the lock.
    Get<Engine::Button>("Bell").Clicked.Raise();
    Run(Seconds(0.1f));
    EXPECT_TRUE(machine.IsFinished());
    EXPECT_FALSE(IsPointing());
    EXPECT_FALSE(IsLocked());
}

TEST_F(MetaTutorialStepsTest, TheyGoWithTheTutorialToo)
{
    Begin("WaitForButtonPressAction", "MetaWaitForButtonPressAsset", "_buttonId");
    // The button is never pressed here, so the step must clear up when its machine is destroyed,
    // not only when it finishes.
    Instantiator.DisposeGameObject(GetObject("Tutorial"));
    Run(Seconds(0.1f));
    EXPECT_FALSE(IsPointing());
    EXPECT_FALSE(IsLocked());
}

TEST_F(MetaTutorialStepsTest, ATapCountsOnlyAfterAMoment)
{
    const auto& machine = Begin("WaitForTapGestureAction", "WaitForTapGestureAsset", "_tapGestureId");
    const auto& bell = Get<Engine::TapGesture>("Bell");
    // This tap comes 0.2 seconds after the start. It is not merely delayed but lost: half a second
    // later the machine still waits, and it takes the second tap to finish it.
    bell.Tapped.Raise();
    Run(Seconds(0.5f));
    EXPECT_FALSE(machine.IsFinished());
    bell.Tapped.Raise();
    Run(Seconds(0.1f));
    EXPECT_TRUE(machine.IsFinished());
}

}
