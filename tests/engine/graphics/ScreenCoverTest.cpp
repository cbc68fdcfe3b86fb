/*
 * Puts one cover into the world and one into a canvas and checks that both fill windows of very
 * different shapes. After each change of size two frames run before anything is measured. The room
 * is measured by the vertices that are drawn, the strap by the corners of its rectangle.
 */
#include "engine/graphics/ScreenCover.h"

#include "engine/Transform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/ui/Canvas.h"
#include "support/SceneTest.h"

namespace Morvane::Engine {

using ScreenCoverTest = SceneTest;

TEST_F(ScreenCoverTest, NoWindowIsTooWideOrTooTall)
{
    Load(R"({ "name": "Camera", "components": [ { "type": "Camera" } ] })");
    Load(
        R"({ "name": "Room", "components": [ { "type": "SpriteRenderer", "size": [30, 17] }, { "type": "ScreenCover" } ] })");
    Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ],
        "children": [ { "name": "Strap", "components": [ { "type": "RectTransform" }, { "type": "ScreenCover" } ] } ] })");
    DrawSystem drawing;
    for (const Vector2Int window :
        { Vector2Int { 1080, 1920 }, { 1920, 1080 }, { 2400, 1000 }, { 3000, 500 }, { 400, 1000 } }) {
        Display::SetWindowSize(window);
        RunFrame();
        RunFrame();
        const auto visible = Camera::GetMain()->GetVisibleSize();
        drawing.Build();
        // The farthest any vertex lies from the middle, to either side and up or down.
        Vector2 reach;
        for (const auto& corner : drawing.GetList().Vertices)
            reach = { std::max(reach.X, std::abs(corner.Position.X)), std::max(reach.Y, std::abs(corner.Position.Y)) };
        // The room may reach beyond the sides but must not fall short: 3000 by 500 is six times as
        // wide as high, the sprite of 30 by 17 less than twice. Its height has to match exactly.
        EXPECT_GE(reach.X, visible.X / 2 - 0.001f) << window.X;
        EXPECT_NEAR(reach.Y, visible.Y / 2, 0.001f) << window.X << ": what stands in the room keeps its size";

        // Opposite corners, so their distance in X is the width, here in pixels of the window.
        const auto corners = Get<RectTransform>("Screen/Strap").GetWorldCorners();
        EXPECT_NEAR(corners[2].X - corners[0].X, float(window.X), 1);
    }
}

}
