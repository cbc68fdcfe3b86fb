/*
 * Checks how LayoutTweeningNotifier tells apart changes of rectangle, of local position and of
 * position, by counting its three events while a list and the row inside it are moved and resized.
 */
#include "core/presentation/movement/LayoutTweeningNotifier.h"

#include "engine/ui/RectTransform.h"
#include "support/SceneTest.h"

namespace Morvane::Core {

class LayoutTweeningNotifierTest : public SceneTest { };

TEST_F(LayoutTweeningNotifierTest, TellsWhatHasChanged)
{
    Load(R"({ "name": "List", "components": [ { "type": "RectTransform", "size": [100, 100] } ], "children": [
        { "name": "Row", "components": [ { "type": "RectTransform", "size": [50, 20] }, { "type": "LayoutTweeningNotifier" } ] } ] })");
    auto& notifier = Get<LayoutTweeningNotifier>("List/Row");
    const Counter rectangle(notifier.RectangleChanged), local(notifier.LocalPositionChanged);
    const Counter position(notifier.PositionChanged);
    // The counts are totals since the start of the test, so an event that must stay silent shows
    // as a number that repeats, such as the 1, 1 in 1, 1, 2 after the list has moved.
    const auto expect = [&](int rectangles, int locals, int positions, const char* change) {
        RunFrame();
        EXPECT_EQ(rectangle, rectangles) << change;
        EXPECT_EQ(local, locals) << change;
        EXPECT_EQ(position, positions) << change;
    };
    expect(1, 1, 1, "the first place");
    Get<Engine::RectTransform>("List").SetLocalPosition({ 30, 0, 0 });
    expect(1, 1, 2, "the list has moved");
    Get<Engine::RectTransform>("List/Row").SetHeight(40);
    expect(2, 1, 2, "the row has grown");
    // Moving the row itself raises all three events, while moving its parent raised
    // PositionChanged alone.
    Get<Engine::RectTransform>("List/Row").SetLocalPosition({ 5, 0, 0 });
    expect(3, 2, 3, "the row has moved");
}

}
