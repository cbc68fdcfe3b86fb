/*
 * Checks events whose listeners come partly from JSON and partly from code. Bell is both source
 * and target: its operations append words to Heard, so that text shows which calls were made and
 * in what order. Wired calls and code listeners are expected to differ when the event is cleared
 * or its object is copied.
 */
#include "engine/content/WiredEvent.h"

#include "support/SceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Engine {

using testing::ElementsAre;

class Bell final : public Component {
public:
    static void Describe(TypeBuilder<Bell>& type)
    {
        type.Field("_rung", &Bell::Rung)
            .Field("_named", &Bell::Named)
            .Operation("Ring", &Bell::Ring)
            .Operation("Say", &Bell::Say);
    }
    void Ring() { Heard += "ding "; }
    void Say(const std::string& name) { Heard += name + " "; }

    WiredEvent<> Rung;
    WiredEvent<std::string> Named;
    std::string Heard;
};
REGISTER_TYPE(Bell);

class WiredEventTest : public SceneTest { };

TEST_F(WiredEventTest, ContentIsCalledBeforeCodeAndStaysWhenCodeIsCleared)
{
    // A target can be an object or, after the colon, one component on it. The call in "_named"
    // gives no argument, so Say receives what the event is raised with.
    Load(R"({ "name": "Bell", "components": [ { "type": "Bell",
        "_rung": [ { "target": "@Bell", "call": "Ring" }, { "target": "@Bell:Bell", "call": "Say", "argument": "dong" } ],
        "_named": [ { "target": "@Bell", "call": "Say" } ] } ] })");
    auto& bell = Get<Bell>("Bell");
    bell.Rung.Add(&bell, &Bell::Ring);
    bell.Rung.Raise();
    EXPECT_EQ(bell.Heard, "ding dong ding ");

    bell.Heard.clear();
    // This takes off only the listener added in code, so one "ding" fewer is heard afterwards.
    bell.Rung.Clear();
    bell.Rung.Raise();
    bell.Named.Raise("Anna");
    EXPECT_EQ(bell.Heard, "ding dong Anna ");
    EXPECT_TRUE(bell.Rung.HasWiredCalls());
}

TEST_F(WiredEventTest, ACopyCallsItselfAndNoneOfTheOriginalsListeners)
{
    auto& object = Load(R"({ "name": "Bell", "components": [ { "type": "Bell",
        "_rung": [ { "target": "@Bell", "call": "Ring" } ] } ] })");
    auto& bell = Get<Bell>("Bell");
    bell.Rung.Add(&bell, &Bell::Ring);
    // The wired "@Bell" now means the copy, which therefore rings itself once. The listener added
    // in code stays behind; had it come along, a "ding" would also stand in the original.
    auto& copy = *SceneObject::Place(object.Clone()).Get<Bell>();
    copy.Rung.Raise();
    EXPECT_EQ(copy.Heard, "ding ");
    EXPECT_EQ(bell.Heard, "");
}

TEST_F(WiredEventTest, CallsThatCannotWorkAreNamedAndLeftOut)
{
    Load(R"({ "name": "Bell", "components": [ { "type": "Bell", "_rung": [
        { "target": "@Bell", "call": "Rign" },
        { "target": "@Bell", "call": "Say" },
        { "target": "@Bell", "call": "Ring", "argument": 2 },
        { "target": "@Ball", "call": "Ring" },
        { "target": "@Bell", "call": "Ring" } ] } ] })");
    // Four of the five entries are refused while loading, each with its line; the fifth still
    // works, hence the single "ding" below.
    EXPECT_THAT(Log.Take(),
        ElementsAre(R"(test:2: nothing there can be called "Rign", did you mean "Ring"?)",
            "test:3: Say needs an argument", "test:4: Ring takes no argument",
            R"(test:5: this file has no object "@Ball", did you mean "@Bell"?)"));
    auto& bell = Get<Bell>("Bell");
    bell.Rung.Raise();
    EXPECT_EQ(bell.Heard, "ding ");
}

}
