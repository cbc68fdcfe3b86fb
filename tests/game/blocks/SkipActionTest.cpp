/*
 * Presses a skip button beside a running state machine and checks that the machine moves on only
 * if its current state holds a SkipStateAction. Button and state share no direct reference: both
 * name the same two variable assets, one for the machine and one for the event id.
 */
#include "game/blocks/SkipAction.h"

#include "core/presentation/FSMLifetimeHandler.h"
#include "core/state/variables/DataVariablesManager.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Game {

class SkipActionTest : public InjectedSceneTest { };

TEST_F(SkipActionTest, OnlyAStateThatAllowsItIsSkipped)
{
    // The manager and the assets come first because the scenes loaded below name them.
    Provide<Core::DataVariablesManager>();
    LoadAsset("machine", R"({ "type": "DataVariableFsmAsset" })");
    LoadAsset("event", R"({ "type": "DataVariableEventIdAsset" })");
    LoadAsset("skip", R"({ "type": "EventId", "_eventName": "Skip" })");
    Load(R"({ "components": [ { "type": "DataVariablesManager" } ] })");
    const auto button = Load(R"({ "components": [
        { "type": "SkipAction", "_activityFsmAsset": "machine", "_eventIdAsset": "event" } ] })")
                            .Get<SkipAction>();
    // Intro has a transition for Skip too, so a button that sent the event regardless would
    // already end up in End at the first check.
    const auto machine = Load(R"({ "components": [ { "type": "FSMLifetimeHandler" }, { "type": "Fsm", "states": [
        { "name": "Intro", "on": { "Skip": "End", "Go": "Film" } },
        { "name": "Film", "on": { "Skip": "End" }, "steps": [
            { "type": "SkipStateAction", "fsmAsset": "machine", "eventIdAsset": "event", "eventId": "skip" } ] },
        { "name": "End" } ] } ] })")
                             .Get<Engine::Fsm>();
    RunFrame();
    button->Action();
    RunFrame();
    EXPECT_EQ(machine->GetState()->Name, "Intro");

    machine->SendEvent("Go");
    RunFrame();
    button->Action();
    RunFrame();
    EXPECT_EQ(machine->GetState()->Name, "End");
}

}
