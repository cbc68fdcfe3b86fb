/*
 * Loads a vertical list of two rows whose visible child follows the row through a
 * LayoutTweeningElement. The tests change the list and then compare the row, which takes its new
 * place or size at once, with the child, which needs the half second of the easing to catch up.
 * The clock is driven by hand, so a frame has to run before a changed layout can be read.
 */
#include "core/blocks/movement/LayoutTweeningElement.h"

#include "engine/ui/RectTransform.h"
#include "support/SceneTest.h"

namespace Morvane::Core {

class LayoutTweeningElementTest : public SceneTest {
protected:
    LayoutTweeningElementTest()
    {
        LoadAsset("row", R"({ "type": "Template", "object": { "name": "Row",
            "components": [ { "type": "RectTransform" }, { "type": "LayoutTweeningElement", "_view": "@Row/View", "_easingDuration": 0.5 } ],
            "children": [ { "name": "View", "components": [ { "type": "RectTransform" } ] } ] } })");
        Load(
            R"({ "name": "List", "components": [ { "type": "RectTransform", "size": [100, 300] }, { "type": "VerticalLayoutGroup", "vertical": "Top" } ],
            "children": [ { "name": "A", "template": "row" }, { "name": "B", "template": "row" } ] })");
        RunFrame();
    }

    float GetHeight(const char* view) { return GetObject(view).GetTransform().GetPosition().Y; }
};

TEST_F(LayoutTweeningElementTest, RowsCloseUpSoftly)
{
    EXPECT_EQ(GetHeight("List/B/View"), 0) << "the first place is taken at once";
    GetObject("List/A").SetActive(false);
    RunFrame();
    // Rows are 100 high in a list of 300, so from the top their middles lie at 100 and 0; with A
    // gone, B moves up to 100.
    EXPECT_EQ(GetHeight("List/B"), 100);
    EXPECT_EQ(GetHeight("List/B/View"), 0) << "nothing jumps";
    Run(Seconds(0.25f));
    EXPECT_NEAR(GetHeight("List/B/View"), 50, 10);

    GetObject("List/A").SetActive(true);
    RunFrame();
    EXPECT_NEAR(GetHeight("List/B/View"), 50, 15) << "it turns back from where it is";
    EXPECT_EQ(GetHeight("List/A/View"), 100) << "who comes in doesn't glide";
    Run(Seconds(0.6f));
    EXPECT_EQ(GetHeight("List/B/View"), 0);
}

TEST_F(LayoutTweeningElementTest, WhatGrowsDoesSoSoftly)
{
    const auto& view = Get<Engine::RectTransform>("List/A/View");
    Get<Engine::RectTransform>("List/A").SetHeight(200);
    RunFrame();
    EXPECT_EQ(view.GetSize().Y, 100);
    Run(Seconds(0.25f));
    EXPECT_NEAR(view.GetSize().Y, 150, 10);
    Run(Seconds(0.3f));
    EXPECT_EQ(view.GetSize().Y, 200);
}

}
