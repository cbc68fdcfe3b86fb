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
    EXPECT_EQ(CountStops("4", { 0, -2, 0 }), 1);
    EXPECT_EQ(CountStops("4", {}), 1) << "it is there already";
}

TEST_F(ChipMoverTest, WithoutSpeedItIsPutInItsPlace)
{
    EXPECT_EQ(CountStops("0", { 0, -2, 0 }), 1);
    EXPECT_EQ(Log.Take(), std::vector<std::string> { "A chip without speed cannot fall; it is put in its place" });
}

}
