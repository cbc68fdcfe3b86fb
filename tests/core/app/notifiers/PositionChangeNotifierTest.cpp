/*
 * Moves a snail step by step and counts how often the notifier tells of it, both in code and
 * through the wired event provider. The distance counts from the last place told, not from the
 * last frame.
 */
#include "core/app/notifiers/PositionChangeNotifier.h"

#include "core/blocks/EventProvider.h"
#include "engine/Transform.h"
#include "support/SceneTest.h"

namespace Morvane::Core {

using PositionChangeNotifierTest = SceneTest;

TEST_F(PositionChangeNotifierTest, SmallStepsAddUp)
{
    Load(
        R"({ "name": "Snail", "components": [ { "type": "EventProvider" }, { "type": "PositionChangeNotifier", "_epsilon": 0.01,
        "_positionChanged": [ { "target": "@:EventProvider", "call": "FireEvent" } ] } ] })");
    const Counter told(Get<PositionChangeNotifier>("Snail").PositionChanged);
    const Counter wired(Get<EventProvider>("Snail").EventFired);
    int expected = 0;
    // The figures fit a squared distance against 0.01: 0.09 gives 0.0081 and is silent, 0.13 gives
    // 0.0169. From there 0.2 is 0.07 away, again too little.
    for (const auto& [place, isTold] : { std::pair(0.05f, false), { 0.09f, false }, { 0.13f, true }, { 0.13f, false },
             { 0.2f, false }, { 0.4f, true } }) {
        GetObject("Snail").GetTransform().SetPosition({ place, 0 });
        RunFrame();
        expected += isTold;
        EXPECT_EQ(told, expected) << place;
        EXPECT_EQ(wired, expected) << place;
    }
}

}
