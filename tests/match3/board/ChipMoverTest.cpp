/*
 * Moves a single view by ChipMover and checks that each move reports its arrival exactly once,
 * whether there is a way to go or not. It also checks that speed carries over from one move to the
 * next.
 */
#include "match3/board/views/ChipMover.h"

#include "support/InjectedSceneTest.h"

namespace Morvane::Match3 {

/// A view that never arrives would keep the board unsettled for ever.
class ChipMoverTest : public InjectedSceneTest {
protected:
    int CountStops(const std::string& speed, Engine::Vector3 target)
    {
        auto& view = Load(R"({ "name": "View", "components": [ { "type": "ChipMover", "_speed": )" + speed + " } ] }");
        int stops = 0;
        view.Get<ChipMover>()->MoveTo(target, [&stops] { ++stops; });
        Run(Seconds(1));
        return stops;
    }
};

TEST_F(ChipMoverTest, ArrivesOnce)
{
    // At speed 4 a way of 2 takes half a second, well within the second that is run.
    EXPECT_EQ(CountStops("4", { 0, -2, 0 }), 1);
    EXPECT_EQ(CountStops("4", {}), 1) << "it is there already";
}

TEST_F(ChipMoverTest, FromCellToCellItOnlyGetsFaster)
{
    auto& view =
        Load(R"({ "name": "View", "components": [ { "type": "ChipMover", "_speed": 4, "_acceleration": 38 } ] })");
    float target = 0;
    // Arriving calls the same function again, so the next move starts from within the last one. A
    // pause between them would show as a shorter way in that frame.
    const std::function<void()> fallOn = [&] { view.Get<ChipMover>()->MoveTo({ 0, --target, 0 }, fallOn); };
    fallOn();
    for (float way = 0, lastWay = 0; target > -5; lastWay = way) {
        const float before = view.GetTransform().GetPosition().Y;
        RunFrame();
        way = before - view.GetTransform().GetPosition().Y;
        EXPECT_GT(way, lastWay) << target;
    }
}

TEST_F(ChipMoverTest, WithoutSpeedItIsPutInItsPlace)
{
    EXPECT_EQ(CountStops("0", { 0, -2, 0 }), 1);
    EXPECT_EQ(Log.Take(), std::vector<std::string> { "A chip without speed cannot fall; it is put in its place" });
}

}
