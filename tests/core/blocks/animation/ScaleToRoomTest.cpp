/*
 * Checks how a figure is scaled to the height of the room around it. The scale is the room's
 * height divided by _height, limited by _largest; below _smallest the figure's body is switched
 * off. The tests change the height, let time pass and read the scale of the pet or whether its
 * body is active.
 */
#include "core/blocks/animation/ScaleToRoom.h"

#include "engine/ui/RectTransform.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class ScaleToRoomTest : public InjectedSceneTest {
protected:
    Engine::RectTransform& LoadRoom(const std::string& patience)
    {
        return dynamic_cast<Engine::RectTransform&>(
            Load(R"({ "name": "Room", "components": [ { "type": "RectTransform", "size": [100, 300] } ], "children": [
                { "name": "Pet", "components": [ { "type": "RectTransform" },
                    { "type": "ScaleToRoom", "_height": 2, "_smallest": 80, "_largest": 250, "_patience": )" +
                patience + R"( } ], "children": [ { "name": "Body" } ] } ] })")
                .GetTransform());
    }
    float GetScale() { return Get<ScaleToRoom>("Room/Pet").GetTransform().GetLocalScale().X; }
};

TEST_F(ScaleToRoomTest, FillsTheRoomSoftlyOrIsNotThere)
{
    auto& room = LoadRoom("0");
    RunFrame();
    EXPECT_FLOAT_EQ(GetScale(), 150) << "at once";

    room.SetHeight(600);
    Run(Seconds(0.1f));
    EXPECT_GT(GetScale(), 160);
    EXPECT_LT(GetScale(), 240);
    Run(Seconds(2));
    // 600 / 2 would be 300, so the upper limit of 250 holds.
    EXPECT_FLOAT_EQ(GetScale(), 250);

    room.SetHeight(40);
    Run(Seconds(2));
    // 40 / 2 = 20 is less than the smallest scale of 80.
    EXPECT_FALSE(GetObject("Room/Pet/Body").IsActive());
    room.SetHeight(300);
    Run(Seconds(2));
    EXPECT_TRUE(GetObject("Room/Pet/Body").IsActive());
}

TEST_F(ScaleToRoomTest, GrowsOnlyIntoARoomAtRest)
{
    auto& room = LoadRoom("0.7");
    // Each height lasts 0.6 seconds, less than the patience of 0.7, so the wait starts over and
    // the body stays hidden.
    for (const float height : { 260.f, 220.f, 180.f }) {
        Run(Seconds(0.6f));
        EXPECT_FALSE(GetObject("Room/Pet/Body").IsActive());
        room.SetHeight(height);
    }
    Run(Seconds(2));
    EXPECT_FLOAT_EQ(GetScale(), 90);

    room.SetHeight(300);
    Run(Seconds(0.6f));
    // Growing from 90 to 150 has to wait until the room has rested for 0.7 seconds.
    EXPECT_FLOAT_EQ(GetScale(), 90);
    Run(Seconds(2));
    EXPECT_FLOAT_EQ(GetScale(), 150);
    room.SetHeight(200);
    Run(Seconds(0.2f));
    // Shrinking does not wait: within 0.2 seconds the scale is nearly down to 200 / 2 = 100.
    EXPECT_LT(GetScale(), 110) << "it gives way at once";
}

}
